/// A battle in the town.
public class MapStateShootingGyro : MapStateShootingBase;
