/*
 * Lets code outside the scenes take part in each transition. A plug-in overrides just the hooks it
 * needs, as the base ones end at once. The manager talks to the collection, which passes each call
 * to the plug-ins in the order they were added and hands back one routine for them all.
 */
using System.Collections;

namespace Quorix;

/// <summary>A plug-in of the scene stack, such as a fade. Each transition runs its hooks and waits for them; `lastScenes` go, the topmost first.</summary>
public abstract class GameSceneManagerComponent
{
    public virtual void OnPrepareScene(GameScene scene) { }

    public virtual IEnumerator OnStartPushTransition(GameScene nextScene, GameScene? lastScene)
    {
        yield break;
    }

    public virtual IEnumerator OnFinishPushTransition(GameScene nextScene, GameScene? lastScene)
    {
        yield break;
    }

    public virtual IEnumerator OnStartChangeTransition(GameScene nextScene, GameScene[] lastScenes)
    {
        yield break;
    }

    /// <summary>
    /// The lastScenes have been through their destroy hooks and RemoveSelf by now.
    /// </summary>
    public virtual IEnumerator OnFinishChangeTransition(GameScene nextScene, GameScene[] lastScenes)
    {
        yield break;
    }

    public virtual IEnumerator OnStartExitTransition(GameScene? nextScene, GameScene[] lastScenes)
    {
        yield break;
    }

    public virtual IEnumerator OnFinishExitTransition(GameScene? nextScene, GameScene[] lastScenes)
    {
        yield break;
    }

    /// <summary>
    /// Runs after the old scenes' pause or destroy hooks and before the next scene's create or
    /// resume hooks, so what is loaded here is ready for them. The next scene is null when the last
    /// one has ended.
    /// </summary>
    public virtual IEnumerator OnMiddleOfTransition(GameScene? nextScene)
    {
        yield break;
    }
}

/// <summary>Several plug-ins as one: each hook ends before the next plug-in's begins.</summary>
class GameSceneManagerComponentCollection : List<GameSceneManagerComponent>
{
    /// <summary>
    /// List.ForEach throws if the list changes meanwhile, so a plug-in mustn't add or remove one
    /// from this hook.
    /// </summary>
    public void OnPrepareScene(GameScene scene) => ForEach(component => component.OnPrepareScene(scene));

    public IEnumerator OnStartPushTransition(GameScene nextScene, GameScene? lastScene) =>
        Each(component => component.OnStartPushTransition(nextScene, lastScene));

    public IEnumerator OnFinishPushTransition(GameScene nextScene, GameScene? lastScene) =>
        Each(component => component.OnFinishPushTransition(nextScene, lastScene));

    public IEnumerator OnStartChangeTransition(GameScene nextScene, GameScene[] lastScenes) =>
        Each(component => component.OnStartChangeTransition(nextScene, lastScenes));

    public IEnumerator OnFinishChangeTransition(GameScene nextScene, GameScene[] lastScenes) =>
        Each(component => component.OnFinishChangeTransition(nextScene, lastScenes));

    public IEnumerator OnStartExitTransition(GameScene? nextScene, GameScene[] lastScenes) =>
        Each(component => component.OnStartExitTransition(nextScene, lastScenes));

    public IEnumerator OnFinishExitTransition(GameScene? nextScene, GameScene[] lastScenes) =>
        Each(component => component.OnFinishExitTransition(nextScene, lastScenes));

    public IEnumerator OnMiddleOfTransition(GameScene? nextScene) =>
        Each(component => component.OnMiddleOfTransition(nextScene));

    /// <summary>
    /// Calls a hook only when the one before is over. Count is read anew each time, so a plug-in
    /// that joins in the middle gets the running hook, but not the earlier ones of that transition.
    /// </summary>
    IEnumerator Each(Func<GameSceneManagerComponent, IEnumerator> hook)
    {
        // Another component may join meanwhile.
        for (var i = 0; i < Count; i++)
            yield return hook(this[i]);
    }
}
