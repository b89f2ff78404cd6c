/// The player leaves the game.
public class MapStateMainMiniGameEnd : MapSubState<MapStateMainMiniGame>;
