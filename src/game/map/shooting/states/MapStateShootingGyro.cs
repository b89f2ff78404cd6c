/// A battle in the town or in a dungeon.
public class MapStateShootingGyro : MapStateShootingBase;
