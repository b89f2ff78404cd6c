/// The rod comes out.
public class MapStateMainFishingStart : MapSubState<MapStateMainFishing>;
