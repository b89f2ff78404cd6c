/// The player aims at a fish.
public class MapStateMainFishingReady : MapSubState<MapStateMainFishing>;
