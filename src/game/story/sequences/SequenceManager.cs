using Quorix;

namespace Brevant;

/// Plays the story's cut-scenes. Their screens have a stack of their own.
public class SequenceManager : Singleton<SequenceManager>
{
    public AppUIStacker UIStacker { get; private set; }

    protected override void Init() => UIStacker = new SceneObject("UIStacker", Object).Add<AppUIStacker>();
}
