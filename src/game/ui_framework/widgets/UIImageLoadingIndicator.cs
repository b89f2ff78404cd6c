/*
 * Create copies the template under the picture's parent, and Init sizes and hides the sign.
 * OnFrame then counts the wait down, calls Show, and from there on turns the sign. Whether the
 * sign's image is active is the only state that tells waiting from turning.
 */
namespace Brevant.UI;

/// <summary>A turning sign over a picture that loads. What loads quickly never shows it.</summary>
public class UIImageLoadingIndicator : Component
{
    const string AssetPath = "UI/UIImageLoadingIndicator";
    const float TicksPerSecond = 10;
    const float DegreesPerTick = 30;

    public class ParamIndicator
    {
        /// <summary>Share of the picture's smaller side.</summary>
        public float Scale = 0.75f;

        /// <summary>The sign's size limits; 0 means none.</summary>
        public float MinSize,
            MaxSize = 50;

        /// <summary>Seconds before it shows; all signs that share these settings count them down.</summary>
        public float WaitTime = 0.4f;
        /// <summary>
        /// The colours apply only with their flags set; otherwise the template's own stay. BgEnable
        /// decides whether the background appears with the sign.
        /// </summary>
        public bool IndicatorColorEnable;
        public Color IndicatorColor = new(0.5f, 0.5f, 0.5f, 1);
        public bool BgEnable;
        public bool BgColorEnable;
        public Color BgColor = Color.White;
    }

    Graphic m_IndicatorImage;
    Graphic? m_BGImage;
    ParamIndicator m_paramIndicator = new();

    /// <summary>Returns null without a parent.</summary>
    public static UIImageLoadingIndicator? Create(Transform? parent, ParamIndicator param)
    {
        if (!parent.Exists() || BuiltIn.Load<UIImageLoadingIndicator>(AssetPath) is not { } template)
            return null;
        var indicator = template.Copy(parent);
        indicator.Init(param);
        return indicator;
    }

    protected override void OnFrame()
    {
        if (m_IndicatorImage.Object.ActiveSelf)
        {
            // Turns in jumps by real time, one round in 12 ticks or 1.2 seconds: at 2.5 seconds it
            // is tick 25, 25 % 12 is 1, so the angle is -30.
            m_IndicatorImage.Transform.LocalAngles = new Vector3(
                0,
                0,
                -DegreesPerTick * ((int)(Clock.RealTime * TicksPerSecond) % 12)
            );
            return;
        }
        // This lowers the value in the caller's settings object, so settings used again after the
        // wait make Init show the next sign at once.
        m_paramIndicator.WaitTime -= Clock.Delta;
        if (m_paramIndicator.WaitTime <= 0)
            Show();
    }

    void Init(ParamIndicator param)
    {
        m_paramIndicator = param;
        var size = Math.Min(Box.Size.X, Box.Size.Y) * param.Scale;
        if (param.MinSize > 0)
            size = Math.Max(size, param.MinSize);
        // The upper limit comes last and wins over the lower one. A picture of 200 by 100 gives 75
        // at the default scale, cut to 50.
        if (param.MaxSize > 0)
            size = Math.Min(size, param.MaxSize);
        m_IndicatorImage.Box.Size = new Vector2(size);
        if (param.IndicatorColorEnable)
            m_IndicatorImage.Color = param.IndicatorColor;
        // Must be off before the first frame, or OnFrame would skip the wait.
        m_IndicatorImage.Object.ActiveSelf = false;
        if (m_BGImage.Exists())
        {
            if (param.BgColorEnable)
                m_BGImage.Color = param.BgColor;
            m_BGImage.Object.ActiveSelf = false;
        }
        if (param.WaitTime <= 0)
            Show();
    }

    void Show()
    {
        m_IndicatorImage.Object.ActiveSelf = true;
        if (m_BGImage.Exists())
            m_BGImage.Object.ActiveSelf = m_paramIndicator.BgEnable;
    }
}
