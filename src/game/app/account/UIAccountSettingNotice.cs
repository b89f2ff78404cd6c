using Quorix.UGUIExtension;

namespace Brevant;

public class UIAccountSettingNoticeParam : UIStacker.DefaultParam
{
    public required Action OnBack,
        OnOk;
}

/// Advises the user to link an account before he loses his device.
public class UIAccountSettingNotice : AppStackableUI<UIAccountSettingNoticeParam>
{
    public const string AssetPath = "UI/UIAccountSettingNotice";

    public void OnClickClose() => m_Param.OnBack();

    public void OnClickOk() => m_Param.OnOk();

    protected override void OnBackKey() => OnClickClose();
}
