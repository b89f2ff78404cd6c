/// Bets are laid, places taken.
public class MapStateMainMiniGamePrepare : MapSubState<MapStateMainMiniGame>;
