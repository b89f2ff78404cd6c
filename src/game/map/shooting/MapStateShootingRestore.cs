/// The freed gift goes home.
public class MapStateShootingRestore : MapState;
