/*
 * Hangs things on characters and switches parts of them on or off. Loading copies a template below
 * the character and registers the copy with the stage, where a later load finds it by name instead
 * of making a second one. Both operations reach the character through `WithChara`, which completes
 * the future at once when he is missing.
 */
using Quorix;
using Quorix.FutureEx;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>Gives a character something to hold. What he holds already he keeps.</summary>
[EventScriptOperation("Stage/Attachment/Load")]
public class AttachmentLoad : EventScriptOperation<EventContext>
{
    const string AttachmentPath = "Tutorial/Objects/",
        ObjectNamePrefix = "Attachment_";

    public string Chara = "";
    public AttachmentPreData.PrePosType PosType;

    /// <summary>The thing changes to the other hand when the character turns round.</summary>
    public bool IsFlip;
    public string AttachmentName = "";

    protected override void Do(IFuture<object?> future, EventContext ctx) =>
        ctx.WithChara(Chara, future, (stage, chara) =>
        {
            // Built from the attachment alone, so "Cup" is looked up as "Attachment_Cup" whichever
            // character is named.
            var name = ObjectNamePrefix + AttachmentName;
            if (stage.GetObj(name) is { } known)
            {
                future.Success(known);
                return;
            }
            LoadAttachment(AttachmentName)
                .ObserveSuccess(template =>
                {
                    // Checked again because time may have passed during the load: the character
                    // may be gone, or another operation may have hung the same thing. The step
                    // then ends with null.
                    if (template is not null && chara.Exists() && stage.GetObj(name) is null)
                        future.Success(Hang(template, name, stage, chara, ctx.Mgr?.AttachmentPreData));
                    else
                        future.Success(null);
                });
        });

    SceneObject Hang(SceneObject template, string name, EventStage stage, SceneObject chara, AttachmentPreData? presets)
    {
        var thing = template.Copy(chara);
        thing.Name = name;
        thing.SetLayer(chara.Layer, true);
        stage.AddObj(thing);
        // Without a preset for `PosType` a newly built placement is used, so the thing is attached
        // in either case.
        AttachmentObject.Attach(
            thing,
            chara.Transform,
            presets?.GetPrePos(PosType) ?? new AttachmentPreData.PrePosData(),
            IsFlip
        );
        return thing;
    }

    /// <summary>
    /// An empty name stays empty, or the folder itself would be requested.
    /// </summary>
    public static IFuture<SceneObject?> LoadAttachment(string name) =>
        EventAssets.Load<SceneObject>(name == "" ? "" : AttachmentPath + name);
}

/// <summary>Shows or hides a part of a character.</summary>
[EventScriptOperation("Stage/Attachment/Show")]
public class AttachmentShow : EventScriptOperation<EventContext>
{
    public string Chara = "";

    /// <summary>Path of the place, from the character's own object.</summary>
    public string Path = "";
    public bool IsShow;

    /// <summary>Only editors use it.</summary>
    public float FadeTime;

    protected override void Do(IFuture<object?> future, EventContext ctx) =>
        ctx.WithChara(Chara, future, (stage, chara) =>
        {
            // A path that leads nowhere changes nothing, and the step still completes.
            if (chara.Find(Path) is { } part)
            {
                part.ActiveSelf = IsShow;
                // Registers the part under its own name, unless the stage already has an object of
                // that name.
                if (stage.GetObj(part.Name) is null)
                    stage.AddObj(part);
            }
            future.Success(IsShow);
        });
}
