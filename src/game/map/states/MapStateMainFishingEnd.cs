/// The rod is put away.
public class MapStateMainFishingEnd : MapSubState<MapStateMainFishing>;
