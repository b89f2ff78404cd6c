/*
 * Builds a performer's model and, once that has succeeded, gives its animator a looked-up dance
 * motion. ModelName is a list of files separated by colons; the first one also decides from which
 * costume's assets the motion is loaded.
 */
using Brevant.Share;
using Quorix.FutureEx;

namespace Brevant;

/// A performer who dances where a template puts her.
public class DancingPerformer : Component
{
    static readonly NameId Dance = "dance";

    /// <summary>
    /// Read once, in OnCreated; a later change doesn't swap the model.
    /// </summary>
    public int PellomaId { get; set; } = 1;

    protected override void OnCreated()
    {
        var files = CharacterData.Load().Get(PellomaId)!.ModelName.Split(':');
        ModelCombine
            .Build(files, Transform, isCreateDefaultAccessory: true, isCreateShadow: true)
            .ObserveSuccess(built =>
                built.Common.Model.Get<Animator>()!.Override = MotionNode.Of(
                    BuiltIn.Load<Motion>($"{AvatarOrnament.GetCostumeAssetPath(files[0])}:{Dance.Text}")!
                )
            );
    }
}
