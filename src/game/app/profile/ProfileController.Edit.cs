using Brevant.Net;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant;

/// The user changes his own profile.
public sealed partial class ProfileController
{
    UIProfileCheckChangeImageDialog? m_ImageCostDialog;

    [EventHandler(UIProfileDialog.Event.Edit)]
    void PushProfileEditDialogUI(CommonItem costItem) => Stacker.Push<UIProfileEditDialog>(UIProfileEditDialog.AssetPath, new UIProfileEditDialog.Param
    {
        Dispatcher = Dispatcher, UserData = UserManager.I.UserData, ChangeProfileImageCostItem = costItem,
    });

    [EventHandler(UIProfileEditDialog.Event.Close)]
    void OnEditClose() => Stacker.Pop();

    /// What a picture of his own costs; the player decides.
    [EventHandler(UIProfileEditDialog.Event.CheckUserIconChange)]
    void OnCheckUserIconChange(UIProfileEditDialog.CheckUserIconChangeParam param) => Stacker.Push<UIProfileCheckChangeImageDialog>(UIProfileCheckChangeImageDialog.AssetPath,
        new UIProfileCheckChangeImageDialog.Param
        {
            canHideAnimation = false, RequiredGold = param.RequiredGoldAmount, AmountGold = UserManager.I.GetCurrentTotalGoldCount(),
            OnClickClose = () => CloseImageCostDialog(param.OnClose), OnClickDeside = () => DecideImageCost(param),
        }).ObserveSuccess(dialog => m_ImageCostDialog = dialog);

    void DecideImageCost(UIProfileEditDialog.CheckUserIconChangeParam param)
    {
        var gold = UserManager.I.GetCurrentTotalGoldCount();
        if (gold >= param.RequiredGoldAmount) CloseImageCostDialog(param.OnDecide);
        else m_ImageCostDialog?.UpdateGoldAmount(gold, param.RequiredGoldAmount);
    }

    void CloseImageCostDialog(Action? then)
    {
        m_ImageCostDialog = null;
        Stacker.Pop();
        then?.Invoke();
    }
}
