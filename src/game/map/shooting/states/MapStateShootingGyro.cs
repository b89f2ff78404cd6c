/// <summary>A battle in the town or in a dungeon.</summary>
public class MapStateShootingGyro : MapStateShootingBase;
