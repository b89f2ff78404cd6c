using System.Collections;

namespace Brevant.Realtime.OneOnOne;

/// <summary>Says in a picture how a turn went. The caller runs `Play` and waits for it.</summary>
public abstract class IconBannerUI : OneOnOnePanel
{
    Image m_Icon;

    public IEnumerator Play(Sprite? icon)
    {
        m_Icon.Sprite = icon;
        yield return ShowFor(ShortTime);
        yield return null;
    }
}

public sealed class SuccessUI : IconBannerUI;

public sealed class FaildUI : IconBannerUI;
