/// Who won.
public class MapStateMainMiniGameResult : MapSubState<MapStateMainMiniGame>;
