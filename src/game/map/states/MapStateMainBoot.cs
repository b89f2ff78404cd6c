/// Until the walk knows what comes first.
public class MapStateMainBoot : MapSubState<MapStateMain>
{
    protected override void OnStart() => FrameRates.Walk();
}
