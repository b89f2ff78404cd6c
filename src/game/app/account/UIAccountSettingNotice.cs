using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant;

public class UIAccountSettingNoticeParam : UIStacker.DefaultParam
{
    public required Action OnBack,
        OnOk;
}

/// <summary>Advises the user to link an account before he begins anew, and to copy his record before he loses his device.</summary>
public class UIAccountSettingNotice : AppStackableUI<UIAccountSettingNoticeParam>
{
    public const string AssetPath = "UI/UIAccountSettingNotice";

    Text m_FolderText;

    protected override IEnumerator OnOpen(UIAccountSettingNoticeParam? param)
    {
        m_FolderText.Object.ActiveSelf = GameProgram.RecordFolder is not null;
        m_FolderText.Value =
            $"機械がこわれたときのために、フォルダーの写しもとっておくと、安心です。\n{GameProgram.RecordFolder}";
        yield break;
    }

    public void OnClickClose() => m_Param.OnBack();

    public void OnClickOk() => m_Param.OnOk();

    protected override void OnBackKey() => OnClickClose();
}
