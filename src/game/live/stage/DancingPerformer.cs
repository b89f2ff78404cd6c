using Brevant.Live;
using Brevant.Share;

namespace Brevant;

/// A performer who dances where a template puts her.
public class DancingPerformer : Component
{
    static readonly NameId Dance = "dance";

    public int PellomaId { get; set; } = 1;

    protected override void OnCreated()
    {
        var files = CharacterData.Load().GetModelPath(PellomaId);
        var model = ModelCombine.Build(files, Transform);
        model.Get<Animator>()!.Override = MotionNode.Of(BuiltIn.Load<Motion>($"{files[0]}:{Dance.Text}")!);
    }
}
