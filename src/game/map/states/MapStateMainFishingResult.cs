/// A fish, or none.
public class MapStateMainFishingResult : MapSubState<MapStateMainFishing>;
