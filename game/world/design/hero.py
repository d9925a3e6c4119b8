"""The hero's numbers, as the level counts on them: metres and seconds. A test compares them with the game's own."""

SPEEDS = ((0, 14.0), (300, 17.0), (1200, 20.0), (3000, 22.0), (5000, 23.0))  # distance run, speed there
LANE, STRAFE_TIME = 2.2, 0.15
JUMP, GRAVITY, BOARD_JUMP = 10.12, 30.0, 1.4
SLIDE_TIME = 0.65 + 0.10  # the slide itself and the change back to riding; he stays low in both
SLIDE_REACH = 4.0  # a slide in the air is refused when the ground is farther below his chest
STUMBLE_SLOWS = 3.0
RAY, ON_GROUND_MARGIN = 1.4, 0.1
BODY_RADIUS, BODY_LENGTH, BODY_HIGH, BODY_LOW = 0.3, 0.6, 1.3, 0.625
CAMERA = dict(height=3.8, behind=5.2, pitch=13.0, view=62.0, follow=7.0)
