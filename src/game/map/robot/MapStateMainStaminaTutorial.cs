/// The player learns what to do when the robot is tired.
public class MapStateMainStaminaTutorial : MapSubState<MapStateMain>;
