/// The robot rests in its tent.
public class MapStateMainTent : MapSubState<MapStateMain>;
