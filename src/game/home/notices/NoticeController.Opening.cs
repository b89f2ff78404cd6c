using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant;

/// What each notice opens. All of them end with `OnCloseUI`.
public partial class NoticeController
{
    void Open(Param notice)
    {
        switch (notice.Type)
        {
            case Type.CommonDialog:
                OpenCommonDialog((CommonDialog)notice.Parameter!);
                break;
            default:
                OnCloseUI();
                break;
        }
    }

    void OpenCommonDialog(CommonDialog dialog) => UIManager.I.OpenOkDialog(dialog.Title, dialog.Message, () =>
        {
            var api = new UserReadCommonDialogApi { Param = { CommonDialogIds = [dialog.Id] } };
            api.OnComplete += _ => OnCloseUI();
            NetworkManager.I.Request(api);
        });
}
