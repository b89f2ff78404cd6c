/// The game is chosen.
public class MapStateMainMiniGameStart : MapSubState<MapStateMainMiniGame>;
