using Brevant;
using Brevant.Net;
using ReceiveEvent = Brevant.MenuController.ReceiveEvent;

public class MapSceneParam
{
    public int EpisodeNum;

    /// Dispatched in the menu once the map is there, with its parameter.
    public ReceiveEvent TransitionEvent;
    public object? TransitionParam;
}

/// The town, where the robot walks.
public class MapScene : SceneWithSign<MapSceneParam>
{
    public enum Event
    {
        ChangeStory = 0,
        OnErrorDialogEvent = 1,
    }

    /// None until the map is there.
    public IMapUIStacker? UIStacker => null;

    protected override string SignText => "マップ";

    protected override string GetRequiredSceneName() => "Map";

    protected override SoundId.BGM[] GetBgmId() => [SoundId.BGM.Map];

    protected override string Gate => TransitionManager.Transition_Name_PellGateGreen;
    protected override TipTransitionCategory Tips => TipTransitionCategory.Map;
    protected override object? ReOpened =>
        Param?.TransitionEvent == ReceiveEvent.ShowReOpenUI ? Param.TransitionParam : null;

    protected override void OnCompleteCreateSceneImpl()
    {
        base.OnCompleteCreateSceneImpl();
        HeartbeatManager.I.GeneralNotice.Start();
    }
}
