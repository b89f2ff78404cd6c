using ReceiveEvent = Brevant.MenuController.ReceiveEvent;

namespace Brevant;

// Returns the player to where he was before a visit or a photo, with the screens that he had open.
public partial class MyRoomScene
{
    public void LeaveOtherRoom()
    {
        if (!ReturnToPrevScene())
            ReloadScene();
    }

    /// <summary>Returns the parameter for coming back into the room as it was entered before, with its own way out. Null means the home.</summary>
    public static SceneParam ComingBack(SceneParam? before, ReOpenUIParam? screens)
    {
        var room = before ?? new SceneParam();
        room.TransitionEvent = ReceiveEvent.ShowReOpenUI;
        room.TransitionParam = screens;
        return room;
    }

    /// <summary>Returns false when there is nothing to return to.</summary>
    public bool ReturnToPrevScene()
    {
        if (Param is not { PrevSceneType: { } previous } param)
            return false;
        if (previous == typeof(MyRoomScene))
            Change<MyRoomReloadScene>(ComingBack(param.PrevSceneParam as SceneParam, param.ReOpenUI));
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
