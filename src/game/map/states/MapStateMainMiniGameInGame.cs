/// The game runs.
public class MapStateMainMiniGameInGame : MapSubState<MapStateMainMiniGame>;
