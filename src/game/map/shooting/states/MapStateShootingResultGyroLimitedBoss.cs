/// What the battle with a boss of a few days brought.
public class MapStateShootingResultGyroLimitedBoss : MapStateShootingResultGyro;
