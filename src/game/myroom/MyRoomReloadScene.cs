namespace Brevant;

/// Leads from the room into the room, which begins anew.
public class MyRoomReloadScene : ReloadScene<MyRoomScene, MyRoomScene.SceneParam>
{
    /// The room's own gate stays closed meanwhile.
    public override SceneTransitionConfig? GetSceneTransitionConfig()
    {
        var config = MyRoomScene.CreateTransitionConfig(
            MyRoomScene.IsHomeState(MyRoomScene.GetStartState(Param)),
            null,
            // The room that begins anew has no gate of its own.
            () => (AppGameSceneManager.Instance?.GetCurrentScene() as MyRoomScene)?.LetNewsCome()
        );
        config.Skip = true;
        return config;
    }
}
