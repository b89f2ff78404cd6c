/*
 * Drives the materials of all renderers below this object, so that the light sticks move and shine
 * alike. Setup binds the component to a dispatcher, whose events end in ChangeAnimation and
 * ChangeColor; both can also be called directly. OnCreated collects the materials and writes the
 * first motion to them. The motion is also kept in fields, against which the next request is
 * compared.
 */
using Quorix.SimpleEvent;

/// <summary>The audience's light sticks: all move and shine as the live wants it.</summary>
public class LiveAudience : Component
{
    static readonly NameId AnimationSpeed = "_AnimationSpeed",
        AnimationOffset = "_AnimationOffset",
        AnimationKind = "_AnimationType",
        AnimationBegin = "_AnimationBegin",
        AnimationTexture = "_AnimTex",
        AnimationLength = "_AnimLength",
        GlobalColor = "_GlobalColor",
        GlowColor = "_GlowColor";

    Psyllium.AnimationType m_Animation = Psyllium.AnimationType.Horizontal;

    /// <summary>Beats a second.</summary>
    float m_AnimationSpeed = 2.1f;
    float m_AnimationOffset;

    /// <summary>The motions, and which keep the beat of the song; without it the sticks have their own, and all but the idle one do.</summary>
    PsylliumAnimationData? m_AnimationData;
    /// <summary>
    /// Empty until OnCreated. Before that, ChangeAnimation only updates the fields, and ChangeColor
    /// has nothing to write to.
    /// </summary>
    Material[] m_PenMaterials = [];
    IDispatcher? m_Dispatcher;

    public enum RecvEvent
    {
        ChangePsylliumAnimation = 0,
        ChangePsylliumColor = 1,
    }

    public record ChangePsylliumAnimationParam(Psyllium.AnimationType Type, float Speed, float Offset);

    /// <summary>Without data the sticks have their own colours.</summary>
    public record ChangePsylliumColorParam(int ColorId, LiveColorData.PsylliumColorData? ColorData, bool IsClear);

    public void Setup(IDispatcher dispatcher)
    {
        // Leaves the former dispatcher first, so that a second Setup doesn't keep the component
        // bound to both.
        Dispose();
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
    }

    public void Dispose()
    {
        m_Dispatcher?.Unbind(this);
        m_Dispatcher = null;
    }

    /// <summary>
    /// Doesn't touch the materials; the data counts from the next change of motion. To apply it to
    /// the motion that is already running, call ChangeAnimation with `force`.
    /// </summary>
    public void SetAnimationData(PsylliumAnimationData data) => m_AnimationData = data;

    /// <summary>
    /// Decides whether the speed that was sent is used. Without data, Horizontal at 2.1 runs at
    /// 2.1, while None runs at 1; with data, only motions whose mode is FromBPM take the speed
    /// sent.
    /// </summary>
    bool KeepsBeat(Psyllium.AnimationType type) =>
        m_AnimationData is null
            ? type != Psyllium.AnimationType.None
            : m_AnimationData.GetData(type).SpeedMode == PsylliumAnimationData.Speed.FromBPM;

    /// <summary>Begins the motion anew, so that it keeps the beat on which it was sent. The same motion again changes nothing, unless `force` is set.</summary>
    public void ChangeAnimation(Psyllium.AnimationType type, float speed, float offset, bool force)
    {
        // Compares the speed as it was requested, not the 1 that a motion without the beat gets,
        // so a new speed restarts such a motion too.
        if (!force && (type, speed, offset) == (m_Animation, m_AnimationSpeed, m_AnimationOffset))
            return;
        m_Animation = type;
        m_AnimationSpeed = speed;
        m_AnimationOffset = offset;
        var motion = m_AnimationData?.GetData(type);
        foreach (var material in m_PenMaterials)
        {
            // The keyword is switched for every motion, because the one before may have had a
            // texture and this one none. The old texture and length then stay in the material with
            // the keyword off.
            material.SetKeyword(Psyllium.AnimationKey, motion?.PenTexture is not null);
            if (motion?.PenTexture is { } texture)
            {
                material.Values.SetTexture(AnimationTexture, texture);
                material.Values.Set(AnimationLength, motion.PenLength);
            }
            material.Values.Set(AnimationKind, (float)type);
            material.Values.Set(AnimationSpeed, KeepsBeat(type) ? speed : 1);
            material.Values.Set(AnimationOffset, offset);
            // The start time is written even if only speed or offset changed, so any accepted
            // change restarts the motion.
            material.Values.Set(AnimationBegin, Clock.Time);
        }
    }

    public void ChangeColor(LiveColorData.PsylliumColorData? data)
    {
        foreach (var material in m_PenMaterials)
        {
            // Null only turns the keyword off and leaves the last colours in the material; the
            // next data overwrites them.
            material.SetKeyword(Psyllium.GlobalColorKey, data is not null);
            if (data is null)
                continue;
            material.Values.Set(GlobalColor, data.PenColor);
            material.Values.Set(GlowColor, data.GlowColor);
        }
    }

    protected override void OnCreated()
    {
        // OwnMaterial is taken once per renderer and kept, so renderers added below this object
        // later are not driven.
        if (m_PenMaterials.Length == 0)
            m_PenMaterials = [.. Object.GetAllInChildren<Renderer>().Select(renderer => renderer.OwnMaterial)];
        // Without `force` the call would return at once, since the default fields already equal
        // the values passed in, and the materials would never get their first motion.
        ChangeAnimation(m_Animation, m_AnimationSpeed, 0, force: true);
    }

    protected override void OnDestroyed() => Dispose();

    /// <summary>
    /// An event that repeats the current motion, speed and offset is ignored, so the sticks don't
    /// start over.
    /// </summary>
    [EventHandler(RecvEvent.ChangePsylliumAnimation)]
    void OnChangeAnimation(ChangePsylliumAnimationParam param) =>
        ChangeAnimation(param.Type, param.Speed, param.Offset, force: false);

    [EventHandler(RecvEvent.ChangePsylliumColor)]
    void OnChangeColor(ChangePsylliumColorParam param) => ChangeColor(param.ColorData);
}
