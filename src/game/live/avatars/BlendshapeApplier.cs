/*
 * Writes weights into the blend shapes of one renderer, which Setup must hand over first. Apply is
 * the step behind instant changes and both kinds of fade, whose tweens call it with each new
 * value. CanMixedShape, fed by the shape info, decides whether a write also lowers other shapes.
 */
namespace Brevant.Share;

/// <summary>Sets a face's shapes, 0 to 100: feelings push each other out, while blinking and the mouth mix with all.</summary>
public class BlendshapeApplier : Component
{
    ActorInfomation.BlendshapInfo m_Info;
    SkinnedRenderer m_Skin;
    Tween? m_FadeCoroutine;

    public ActorInfomation.BlendshapInfo Info => m_Info;
    public int ShapeCount => m_Skin.Mesh?.BlendShapeCount ?? 0;

    public void Setup(ActorInfomation.BlendshapInfo info, SkinnedRenderer skin)
    {
        m_Info = info;
        m_Skin = skin;
    }

    /// <summary>Lists the shapes of emotions.</summary>
    public (int Index, string Name)[] GetFacialList() =>
        [
            .. Enumerable
                .Range(0, ShapeCount)
                .Where(index => !CanMixedShape(index))
                .Select(index => (index, m_Skin.Mesh!.BlendShapeName(index))),
        ];

    public bool CanMixedShape(int index) => index == m_Info.BlinkId || m_Info.ToIndexList().Contains(index);

    public float GetValue(int index) => m_Skin.GetBlendShape(index);

    public void Reset()
    {
        for (var index = 0; index < ShapeCount; index++)
            m_Skin.SetBlendShape(index, 0);
    }

    public void Apply(int index, float weight)
    {
        weight = Math.Clamp(weight, 0, 100);
        // An emotion at 30 leaves 70 percent of each other emotion: one at 80 falls to 56. The
        // steps of a fade multiply, so two steps at 50 leave a quarter; weight 0 leaves the others
        // alone.
        if (!CanMixedShape(index))
            for (var other = 0; other < ShapeCount; other++)
                if (!CanMixedShape(other))
                    m_Skin.SetBlendShape(other, GetValue(other) * (100 - weight) / 100);
        m_Skin.SetBlendShape(index, weight);
    }

    /// <summary>Ends the fade before it.</summary>
    public void Fade(int index, float weight, float duration, Func<float, float>? lerpFunction = null)
    {
        m_FadeCoroutine?.Kill();
        m_FadeCoroutine = Fading(index, weight, duration, lerpFunction);
    }

    /// <summary>Fades this shape without ending the other ones.</summary>
    public void FadeMixed(int index, float weight, float duration, Func<float, float>? lerpFunction = null) =>
        Fading(index, weight, duration, lerpFunction);

    /// <summary>
    /// The value starts from 0, not from the shape's present weight. FadeMixed drops the returned
    /// tween, so a later Fade doesn't end it.
    /// </summary>
    Tween Fading(int index, float weight, float duration, Func<float, float>? lerpFunction) =>
        Tween
            .Value(0, weight, duration, value => Apply(index, value), this)
            .Ease(lerpFunction ?? Easings.Of(Easing.Linear));
}
