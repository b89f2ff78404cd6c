/// What a battle brought.
public class MapStateShootingResultGyro : MapStateShootingResultBase;
