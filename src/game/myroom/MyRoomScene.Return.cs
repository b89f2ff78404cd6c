using ReceiveEvent = Brevant.MenuController.ReceiveEvent;

namespace Brevant;

// Whoever came for a visit or a photo returns to where he was, and finds the screens that he had open.
public partial class MyRoomScene
{
    public void LeaveOtherRoom()
    {
        if (!ReturnToPrevScene())
            ReloadScene();
    }

    /// False when there is nothing to return to.
    public bool ReturnToPrevScene()
    {
        if (Param is not { PrevSceneType: { } previous } param)
            return false;
        if (previous == typeof(MyRoomScene))
            Change<MyRoomReloadScene>(
                new SceneParam
                {
                    TransitionEvent = ReceiveEvent.ShowReOpenUI,
                    TransitionParam = param.ReOpenUI,
                    ToState = (param.PrevSceneParam as SceneParam)?.ToState ?? MyRoomState.Transition.None,
                }
            );
        else if (previous == typeof(MapScene))
            Change<MapScene>(
                new MapSceneParam { TransitionEvent = ReceiveEvent.ShowReOpenUI, TransitionParam = param.ReOpenUI }
            );
        else if (previous == typeof(LiveScene) && param.PrevSceneParam is LiveScene.LiveParam live)
        {
            live.ReOpenUI = param.ReOpenUI;
            Change<LiveScene>(live);
        }
        else
            return false;
        return true;
    }
}
