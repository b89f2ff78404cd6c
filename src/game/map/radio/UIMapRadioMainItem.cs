/*
 * Fills one row of the radio's list and marks it as playing or paused. Setup comes first: it
 * chooses between the show and the coming-soon sign and saves the title's colour, which
 * ShowPlaying needs later.
 */
using Brevant;

/// <summary>A show in the radio's list.</summary>
public class UIMapRadioMainItem : Component
{
    Color m_PlayingColor;
    Text m_Title;
    Text m_CharaText;
    Text m_TimeText;
    ImageBundleHelper m_IconHelper;
    SceneObject m_PlayingImg;
    SceneObject m_PlayingFrame;
    SceneObject m_PauseIcon;
    SceneObject m_Lock;
    SceneObject m_JemRoot;
    Text m_RequireJemText;
    Button m_Button;
    SceneObject m_RadioRoot;
    SceneObject m_CominSoonRoot;

    [NonSerialized]
    Color m_TitleColor;

    public void Setup(RadioMainItemListInfo info, Action onClick)
    {
        // An empty title stands for a show still to come; its button is locked.
        var isThere = info.Title != "";
        m_RadioRoot.ActiveSelf = m_Button.Interactable = isThere;
        m_CominSoonRoot.ActiveSelf = !isThere;
        // Saved before ShowPlaying can overwrite it, and before the early return, so that it is
        // set for both kinds of row.
        m_TitleColor = m_Title.Color;
        if (!isThere)
            return;
        m_Title.Value = info.Title;
        m_CharaText.Value = info.CharasName;
        m_TimeText.Value = info.Time;
        m_RequireJemText.Value = $"{info.RequireAmountJem}";
        m_JemRoot.ActiveSelf = info.RequireAmountJem > 0;
        m_Lock.ActiveSelf = !info.IsRelease;
        m_IconHelper.Load(info.TopIconAssetPath);
        // Adds a handler on each call, so call Setup once per row.
        m_Button.Clicked += onClick;
    }

    public void ShowPlaying(bool isPlaying)
    {
        m_Title.Color = isPlaying ? m_PlayingColor : m_TitleColor;
        m_PlayingImg.ActiveSelf = m_PlayingFrame.ActiveSelf = isPlaying;
        m_PauseIcon.ActiveSelf = !isPlaying;
    }
}
