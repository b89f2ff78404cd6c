/*
 * Lets the player pick picture quality and frame rate. OnOpen turns the current settings into
 * radio positions, the change handlers merely remember the choice, and OnSave applies and stores
 * both before it pops the page. Closing then calls the caller's OnClose.
 */
using System.Collections;
using Brevant.UI;
using Quorix.UGUIExtension;
using Rendering;
using Settings = Rendering.Settings;

namespace Brevant;

/// <summary>A new user chooses once how good the pictures are and how smoothly they move.</summary>
public class UIOptionFirstBoot : AppStackableUI<UIOptionFirstBoot.Param>
{
    public const string AssetPath = "UI/UIOptionFirstBoot";

    /// <summary>The choices go up, the quality's indexes down.</summary>
    const int BestQuality = 3;

    public class Param : UIStacker.DefaultParam
    {
        public OptionSaveData? Option;
        public Action? OnClose;
    }

    RadioButton m_QualityRadioButton;
    RadioButton m_FrameRateRadioButton;

    /// <summary>
    /// Held until OnSave; a click changes no setting by itself.
    /// </summary>
    int m_QualityRadioButtonValue,
        m_FrameRateRadioButtonValue;

    protected override IEnumerator OnOpen(Param? param)
    {
        // Turns the index round: index 0 selects radio 3, and index 3 selects radio 0. SaveQuality
        // does the same sum backwards.
        m_QualityRadioButtonValue = BestQuality - Settings.GetQualityIndex();
        m_FrameRateRadioButtonValue = m_Param.Option?.IsHighFramerate == true ? 1 : 0;
        m_QualityRadioButton.Setup(OnQualityChanged, m_QualityRadioButtonValue);
        m_FrameRateRadioButton.Setup(OnFrameRateChanged, m_FrameRateRadioButtonValue);
        yield break;
    }

    protected override IEnumerator OnClose()
    {
        m_Param.OnClose?.Invoke();
        yield break;
    }

    public void OnQualityChanged(int id)
    {
        SoundManager.I.PlaySe(SoundId.SE.ButtonOk);
        m_QualityRadioButtonValue = id;
    }

    public void OnFrameRateChanged(int id)
    {
        SoundManager.I.PlaySe(SoundId.SE.ButtonOk);
        m_FrameRateRadioButtonValue = id;
    }

    public void OnSave()
    {
        SaveQuality(m_QualityRadioButtonValue);
        SaveFrameRate(m_FrameRateRadioButtonValue);
        // Set before Save, so the flag is written together with the choices.
        SaveData.I.Tutorial.SetOpenedFirstOptionFlag();
        SaveData.I.Save();
        Stacker.Pop();
    }

    static void SaveQuality(int radioId) => Settings.SetQuality(GraphicsSettings.IndexToQuality(BestQuality - radioId));

    void SaveFrameRate(int radioId)
    {
        // Without an Option the frame rate is neither stored nor applied.
        if (m_Param.Option is not { } option)
            return;
        option.SetIsHighFramerate(radioId == 1);
        // Read after the flag is set, so that the new choice counts from now on.
        Clock.TargetFrameRate = option.GetFrameRate();
    }

    /// <summary>
    /// Back saves too, so leaving this way also sets the first-option flag.
    /// </summary>
    protected override void OnBackKey() => OnSave();
}
