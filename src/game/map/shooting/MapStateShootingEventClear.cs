/// An event ends with this battle.
public class MapStateShootingEventClear : MapState;
