/// <summary>The player reads the help. The camera stands still.</summary>
public class MapStateMainHelp : MapSubState<MapStateMain>
{
    protected override void OnStart() => Blur(true);

    protected override void OnFinish() => Blur(false);
}
