namespace Brevant;

/// <summary>Leads from the room into the room, which begins anew.</summary>
public class MyRoomReloadScene : ReloadScene<MyRoomScene, MyRoomScene.SceneParam>
{
    /// <summary>The room's own gate stays closed meanwhile.</summary>
    public override SceneTransitionConfig? GetSceneTransitionConfig()
    {
        var config = MyRoomScene.CreateTransitionConfig(
            MyRoomScene.IsHomeState(MyRoomScene.GetStartState(Param)),
            null,
            null
        );
        config.Skip = true;
        return config;
    }
}
