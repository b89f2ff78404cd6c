/*
 * Covers the screen before a push, change or exit of scenes and uncovers it afterwards. The start
 * hooks run Out with the scene being entered, the finish hooks run In, and both wait for
 * TransitionManager to complete. They share m_IsSkip, which lets one cover span two changes.
 */
using System.Collections;
using Quorix;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>Asks for a cover around each change of scene, as the scene that is entered wants it.</summary>
public class SceneTransitionController : GameSceneManagerComponent
{
    /// <summary>True while the cover of the last change is still up.</summary>
    bool m_IsSkip;

    public override IEnumerator OnStartPushTransition(GameScene nextScene, GameScene? lastScene) => Out(nextScene);

    public override IEnumerator OnFinishPushTransition(GameScene nextScene, GameScene? lastScene) => In();

    public override IEnumerator OnStartChangeTransition(GameScene nextScene, GameScene[] lastScenes) => Out(nextScene);

    public override IEnumerator OnFinishChangeTransition(GameScene nextScene, GameScene[] lastScenes) => In();

    public override IEnumerator OnStartExitTransition(GameScene? nextScene, GameScene[] lastScenes) => Out(nextScene);

    public override IEnumerator OnFinishExitTransition(GameScene? nextScene, GameScene[] lastScenes) => In();

    protected virtual SceneTransitionConfig? GetDefaultConfig() => null;

    public SceneTransitionConfig? GetConfig(GameScene? scene) =>
        scene is IHasSceneTransitionConfig cover ? cover.GetSceneTransitionConfig() : GetDefaultConfig();

    IEnumerator Out(GameScene? nextScene)
    {
        // With Skip set on scene A, entering A covers the screen and In leaves it so. The next
        // change ends up here: it clears the flag and asks for no second cover, whatever its
        // scene's config says, and its In then uncovers.
        if (m_IsSkip)
        {
            m_IsSkip = false;
            yield break;
        }
        var config = GetConfig(nextScene);
        if (config is null || !TransitionManager.IsValid())
            yield break;
        m_IsSkip = config.Skip;
        yield return TransitionManager.I.RequestOut(config, false).WaitForCompletion();
    }

    IEnumerator In()
    {
        if (!m_IsSkip && TransitionManager.IsValid())
            yield return TransitionManager.I.RequestIn().WaitForCompletion();
    }
}
