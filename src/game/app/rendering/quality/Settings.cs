/*
 * Keeps the player's level and a stack of overriding settings, and passes what they yield to the
 * drawing system. The getters look up the top of the stack, or the default asset when it is empty,
 * by platform and level. SetQuality stores the level, writes the values to Drawing and tells the
 * observers. Push and Pop change the stack and then go through Apply, which repeats SetQuality
 * with the same level, so observers hear of them too.
 */
using static Rendering.GraphicsSettings;

namespace Rendering;

/// <summary>Notified when another level of quality, or other settings for it, apply.</summary>
public interface ISettingChangeObserver
{
    void OnChangeQualitySetting(Quality quality);
}

/// <summary>How good the picture is: the player's level, and what the running scene makes of it.</summary>
public static class Settings
{
    const string AssetPath = "Settings/GraphicsSettings";

    /// <summary>
    /// Holds the copies that Push makes, which Pop takes off and frees.
    /// </summary>
    static readonly Stack<GraphicsSettings> m_SettingStack = [];

    // Weak references: observers that are freed without unregistering are dropped.
    static readonly List<WeakReference<ISettingChangeObserver>> m_ObserverList = [];
    static GraphicsSettings? m_DefaultSetting;
    /// <summary>
    /// Null until the level is first asked for; from then on the preferences aren't read again
    /// until Init clears it.
    /// </summary>
    static Quality? m_CurrentQuality;

    /// <summary>
    /// The member's name is the key in the preferences, so renaming it would lose the stored level.
    /// </summary>
    enum SettingKey
    {
        Quality,
    }

    public static GraphicsSettings Current => m_SettingStack.TryPeek(out var top) ? top : LoadDefaultSettings();

    public static GraphicsSettings LoadDefaultSettings()
    {
        if (!m_DefaultSetting.Exists())
            m_DefaultSetting = BuiltIn.Load<GraphicsSettings>(AssetPath)!;
        return m_DefaultSetting;
    }

    /// <summary>Drops what scenes have changed for themselves.</summary>
    public static void Init()
    {
        // Drawing keeps its present values until Apply or SetQuality runs.
        m_SettingStack.Clear();
        m_CurrentQuality = null;
    }

    public static void Apply() => SetQuality(GetQuality());

    /// <summary>
    /// Without a stored level, the platform's default counts. A stored number that names no level,
    /// such as 3, gets index 0 in the lists, that of the best.
    /// </summary>
    public static Quality GetQuality() =>
        m_CurrentQuality ??= (Quality)
            Preferences.Get(nameof(SettingKey.Quality), (int)Current.GetDefaultQuality(GetPlatform()));

    public static int GetQualityIndex() => GraphicsSettings.GetQualityIndex(GetQuality());

    /// <summary>Changes the quality at once, and for the next start too.</summary>
    public static void SetQuality(Quality quality)
    {
        // Has to come first, since the resolution, samples and shadows below are looked up through
        // GetQuality.
        m_CurrentQuality = quality;
        Preferences.Set(nameof(SettingKey.Quality), (int)quality);
        Preferences.Save();
        // For a window of 2560x1440 and a base of 1980x1080 the fit is 1980x1114, which makes a
        // scale of about 0.77.
        RenderingUtility.SetGlobalResolution();
        Drawing.Samples = (int)GetMSAA();
        var shadow = GetShadow();
        Drawing.LongestShadowDistance = shadow.distance;
        Drawing.SteadyShadows = shadow.isStable;
        Drawing.Shadows = shadow.quality;
        Drawing.ShadowSize = shadow.resolution;
        // Goes from the end, so that RemoveAt shifts only entries that have had their turn.
        for (var i = m_ObserverList.Count - 1; i >= 0; i--)
            if (m_ObserverList[i].TryGetTarget(out var observer))
                observer.OnChangeQualitySetting(quality);
            else
                m_ObserverList.RemoveAt(i);
    }

    public static Platform GetPlatform() => Platform.Android;

    public static Resolution GetBaseResolution() => OrScreen(Current.GetBaseResolution(GetPlatform(), GetQuality()));

    public static Resolution GetWorldResolution() => OrScreen(Current.GetWorldResolution(GetPlatform(), GetQuality()));

    public static MSAA GetMSAA() => Current.GetMSAA(GetPlatform(), GetQuality());

    public static Shadow GetShadow() => Current.GetShadow(GetPlatform(), GetQuality());

    public static QualitySetting GetPostProcessQualitySetting() => Current.GetPostProcessQuality(GetPlatform());

    /// <summary>Applies settings until `Pop`: on top of the current ones or, without `isReferenceCurrent`, of the default ones.</summary>
    public static void Push(OverrideSettings overrideSetting, bool isReferenceCurrent)
    {
        ArgumentNullException.ThrowIfNull(overrideSetting);
        // The copy supplies each field that the override doesn't flag. Starting from the default
        // settings hides the overrides below until this one is popped.
        var setting = (GraphicsSettings)(isReferenceCurrent ? Current : LoadDefaultSettings()).Copy();
        setting.ApplyOverride(overrideSetting);
        m_SettingStack.Push(setting);
        Apply();
    }

    public static void Pop()
    {
        // Takes off the latest entry, whoever pushed it, so users must nest their calls. On an
        // empty stack nothing is applied again.
        if (!m_SettingStack.TryPop(out var setting))
            return;
        setting.Free();
        Apply();
    }

    public static void Register(ISettingChangeObserver observer)
    {
        if (!ContainsObserver(observer))
            m_ObserverList.Add(new WeakReference<ISettingChangeObserver>(observer));
    }

    public static void Unregister(ISettingChangeObserver observer) =>
        m_ObserverList.RemoveAll(entry => !entry.TryGetTarget(out var known) || known == observer);

    public static bool ContainsObserver(ISettingChangeObserver observer)
    {
        m_ObserverList.RemoveAll(entry => !entry.TryGetTarget(out _));
        return m_ObserverList.Exists(entry => entry.TryGetTarget(out var known) && known == observer);
    }

    /// <summary>
    /// A size such as -1x-1, the default for the best level, becomes the window's.
    /// </summary>
    static Resolution OrScreen(Resolution resolution) =>
        resolution.IsSize ? resolution : RenderingUtility.GetScreenSize();
}
