/*
 * Turns multi-touch on or off to suit the scene in front. When a push, change or exit transition
 * finishes, the controller reads that scene's MultiTouchConfig and passes its flag to
 * InputManager. Scenes opt in through IHasMultiTouchConfig.
 */
using System.Collections;
using Quorix;

namespace Brevant;

/// <summary>Whether a scene accepts more than one finger.</summary>
public readonly record struct MultiTouchConfig(bool DefaultMultiTouchEnabled)
{
    public static readonly MultiTouchConfig Disable = new(false);
    public static readonly MultiTouchConfig Enable = new(true);
}

public interface IHasMultiTouchConfig
{
    MultiTouchConfig GetMultiTouchInitConfig();
}

/// <summary>Lets each scene have as many fingers as it wants, once it shows.</summary>
public class SceneMultiTouchController : GameSceneManagerComponent
{
    public override IEnumerator OnFinishPushTransition(GameScene nextScene, GameScene? lastScene) => Apply(nextScene);

    public override IEnumerator OnFinishChangeTransition(GameScene nextScene, GameScene[] lastScenes) =>
        Apply(nextScene);

    public override IEnumerator OnFinishExitTransition(GameScene? nextScene, GameScene[] lastScenes) =>
        Apply(nextScene);

    /// <summary>
    /// Both a null scene and one without the interface make the cast yield null, so they fall back
    /// to Disable and the result is false.
    /// </summary>
    public static bool GetConfig(GameScene? scene) =>
        (
            (scene as IHasMultiTouchConfig)?.GetMultiTouchInitConfig() ?? MultiTouchConfig.Disable
        ).DefaultMultiTouchEnabled;

    public static void MultiTouchInitialize(bool enabled)
    {
        if (InputManager.IsValid())
            InputManager.I.SetMultiTouchEnabled(enabled);
    }

    /// <summary>
    /// An iterator: the setting changes only when the caller steps it, and it ends in that first
    /// step without waiting a frame.
    /// </summary>
    static IEnumerator Apply(GameScene? scene)
    {
        MultiTouchInitialize(GetConfig(scene));
        yield break;
    }
}
