/// An enemy is met.
public class MapStateShootingOpeningGyro : MapStateShootingOpeningBase;
