/*
 * Loads another scene ahead of time and shows it during a clip. `OnLoad`, `OnEnd` and the
 * behaviour share one `SubScene`, made on first use.
 */
using System.Collections;

namespace Brevant.Sequence;

public class SceneTrack : TimelineTrack;

/// <summary>Shows another scene while it lasts.</summary>
public class SceneClip : TimelineClipAsset, ILoadHandle_TimeLine
{
    string m_ScenePath = "";

    [NonSerialized]
    SubScene? m_scene;

    SubScene Scene => m_scene ??= new SubScene(m_ScenePath);

    public IEnumerator OnLoad() => Scene.Load();

    public void OnEnd()
    {
        Scene.Unload();
        // Makes the next use start from a new `SubScene`, not the unloaded one.
        m_scene = null;
    }

    public override TimelineBehaviour CreateBehaviour(TimelineDirector director) => new SceneBehaviour(Scene);
}

public class SceneBehaviour(SubScene scene) : TimelineBehaviour
{
    public override void Play() => scene.Show();

    public override void Stop() => scene.Hide();
}
