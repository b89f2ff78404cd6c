using System.Collections;
using Quorix;

namespace Brevant;

/// <summary>The engine scenes of the game's scenes. Transitions that overlap load and unload one after another.</summary>
public class AppSharedEngineScene : SharedEngineScene
{
    int m_TransitionLock;

    // A scene holds its engine scene only once its transition has its turn.
    public override void OnPrepareScene(GameScene scene) { }

    public override IEnumerator OnStartPushTransition(GameScene nextScene, GameScene? lastScene)
    {
        yield return AcquireTransitionLock();
        Hold(nextScene);
    }

    public override IEnumerator OnStartChangeTransition(GameScene nextScene, GameScene[] lastScenes)
    {
        yield return AcquireTransitionLock();
        // The new scenes are counted before the old ones are released, so that shared ones stay loaded.
        Hold(nextScene);
        yield return base.OnStartChangeTransition(nextScene, lastScenes);
    }

    public override IEnumerator OnStartExitTransition(GameScene? nextScene, GameScene[] lastScenes)
    {
        yield return AcquireTransitionLock();
        yield return base.OnStartExitTransition(nextScene, lastScenes);
    }

    public override IEnumerator OnMiddleOfTransition(GameScene? nextScene)
    {
        yield return base.OnMiddleOfTransition(nextScene);
        m_TransitionLock--;
    }

    protected override IEnumerator UnloadScene(string name)
    {
        yield return base.UnloadScene(name);
        // until the frame ends the engine still has references from drawing and collisions
        yield return null;
        yield return BuiltIn.FreeUnused();
        // the graphics card frees its resources with the next frame
        yield return null;
        yield return null;
        // a scene ends rarely, and others want its memory
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        NativeHeap.Trim();
    }

    IEnumerator AcquireTransitionLock()
    {
        while (m_TransitionLock > 0)
            yield return null;
        m_TransitionLock++;
    }
}
