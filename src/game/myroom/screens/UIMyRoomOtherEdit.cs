/*
 * Fills an overlay with another player's name, greeting and picture when it opens, and afterwards
 * reports button presses. OnOpen reads the profile from the inherited m_Param, and the click
 * handlers send their events through the dispatcher in the same object. The back key takes the
 * path of the cancel button, so both end in Event.Cancel.
 */
using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>Over somebody else's room: whose it is, with his words, and the way back.</summary>
public class UIMyRoomOtherEdit : AppStackableUI<UIMyRoomOtherEdit.Param>
{
    public enum Event
    {
        Cancel = 0,
        AR = 1,
    }

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public UserProfile UserProfile;
    }

    Text m_NameText,
        m_GreetingText;
    SceneObject m_GreetingRoot;
    UIWebRequestImage m_IconWebImage;

    public override bool GetMultiTouchBlockSetting() => false;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_NameText.Value = m_Param.UserProfile.Name;
        m_GreetingText.Value = m_Param.UserProfile.Introduction;
        // The frame is hidden for a null or empty introduction, so no empty bubble is left.
        m_GreetingRoot.ActiveSelf = !string.IsNullOrEmpty(m_Param.UserProfile.Introduction);
        m_IconWebImage.DownloadAndApplyImage(m_Param.UserProfile.ProfileImageUrl);
        yield break;
    }

    protected override void OnBackKey() => OnClickCancel();

    public void OnClickCancel() => m_Param.Dispatcher.Dispatch(Event.Cancel);

    public void OnClickAR() => m_Param.Dispatcher.Dispatch(Event.AR);
}
