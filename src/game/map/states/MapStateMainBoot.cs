/// <summary>The first moment of the walk, until it is known what comes first.</summary>
public class MapStateMainBoot : MapSubState<MapStateMain>;
