/// The float lies on the water.
public class MapStateMainFishingStay : MapSubState<MapStateMainFishing>;
