/*
 * Shows a notice picture chosen by PellomaId and waits for the decide button. OnOpen loads the
 * picture and hooks up the button; the back key clicks that same button, so both run OnOk and then
 * pop the screen.
 */
using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant.Live;

/// <summary>Tells the player in which live he can meet the writer of the letter.</summary>
public class UIAGiftMessageLiveNoticeTutorial : AppStackableUI<UIAGiftMessageLiveNoticeTutorial.Param>
{
    public const string AssetPath = "UI/UIAGiftMessageLiveNoticeTutorial";
    const string LiveNoticeImagePath = "AGift_LiveInfo_Tutorial";

    public class Param(int pellomaId, Action? onOk) : UIStacker.DefaultParam
    {
        public int PellomaId => pellomaId;
        public Action? OnOk => onOk;
    }

    ImageBundleHelper m_ImageHelper;
    Button m_DecideButton;

    protected override void OnBackKey() => m_DecideButton.Click();

    protected override IEnumerator OnOpen(Param? param)
    {
        m_ImageHelper.Load(PellomaUtil.GetTexturePath(param!.PellomaId, LiveNoticeImagePath));
        m_DecideButton.Clicked += () =>
        {
            // Turned off first, so that a second tap during the pop doesn't run OnOk and Pop
            // again.
            m_DecideButton.Interactable = false;
            param.OnOk?.Invoke();
            Stacker.Pop();
        };
        yield break;
    }
}
