/// The pages of help are open.
public class MapStateMainHelp : MapSubState<MapStateMain>;
