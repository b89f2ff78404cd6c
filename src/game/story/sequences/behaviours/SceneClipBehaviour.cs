using System.Collections;
using Quorix.Sequences;

namespace Brevant.Sequence;

/// <summary>Shows another scene while the clip lasts. The scene is loaded before the play.</summary>
public class SceneClipBehaviour : ClipBehaviour
{
    public string scenePath = "";

    [NonSerialized]
    SubScene? m_scene;

    SubScene Scene => m_scene ??= new SubScene(scenePath);

    public override bool IsLoaded => Scene.IsLoaded;

    public override IEnumerator OnLoad() => Scene.Load();

    public override void OnBegin() => Scene.Show();

    public override void OnEnd() => Scene.Hide();

    public override void OnDestroy() => Scene.Unload();
}
