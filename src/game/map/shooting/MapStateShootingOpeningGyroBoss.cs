/// A boss is met.
public class MapStateShootingOpeningGyroBoss : MapStateShootingOpeningBase;
