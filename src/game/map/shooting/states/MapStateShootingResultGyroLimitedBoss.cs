/// <summary>What the battle with a boss of a few days brought.</summary>
public class MapStateShootingResultGyroLimitedBoss : MapStateShootingResultGyro;
