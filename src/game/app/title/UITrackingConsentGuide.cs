using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>Explains why the platform is about to ask whether the player may be counted. Where the platform explains it by itself it stays away.</summary>
public class UITrackingConsentGuide : AppStackableUI<UITrackingConsentGuide.Param>
{
    public const string AssetPath = "UI/UITrackingConsentGuide";

    public class Param : UIStacker.DefaultParam
    {
        public required Action OnOk;
    }

    Button m_DecideButton;
    Action m_OnClickOk;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_OnClickOk = param!.OnOk;
        m_DecideButton.Clicked += m_OnClickOk;
        yield break;
    }

    protected override void OnBackKey() => m_OnClickOk();
}
