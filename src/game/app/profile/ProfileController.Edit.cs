/*
 * Answers the events of the profile's edit screens by pushing the next screen on the stack or
 * popping the one that closes. The edit dialog leads to the photo picker, to the portrait view and
 * to the question of what a picture costs. That last dialog is also kept in m_ImageCostDialog
 * while it is open, because its gold has to be written again when the total changes.
 */
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>The user changes his own profile.</summary>
public sealed partial class ProfileController
{
    const int PictureMaxSize = 1024;

    UIProfileCheckChangeImageDialog? m_ImageCostDialog;

    [EventHandler(UIProfileDialog.Event.Edit)]
    void PushProfileEditDialogUI(CommonItem costItem) =>
        Stacker.Push<UIProfileEditDialog>(
            UIProfileEditDialog.AssetPath,
            new UIProfileEditDialog.Param
            {
                Dispatcher = Dispatcher,
                UserData = UserManager.I.UserData,
                ChangeProfileImageCostItem = costItem,
            }
        );

    [EventHandler(UIProfileEditDialog.Event.Close)]
    void OnEditClose() => Stacker.Pop();

    [EventHandler(UIProfileEditDialog.Event.Picture)]
    void OnPicture() => UIManager.I.ImagePicker.GetTextureFromCameraRoll(PictureMaxSize, OnCompleteCameraRoll);

    /// <summary>
    /// The photo arrives with its ownership. UIIconPicker takes that over and frees the photo when
    /// it is destroyed, but if the picker isn't pushed nobody else holds the photo, so it must be
    /// freed here.
    /// </summary>
    void OnCompleteCameraRoll(Texture photo)
    {
        // He may have gone back while he chose it.
        if (!Stacker.Exists() || Stacker.Peek() is not UIProfileEditDialog)
        {
            photo.Free();
            return;
        }
        Stacker.Push<UIIconPicker>(
            UIIconPicker.AssetPath,
            new UIIconPicker.Param
            {
                Dispatcher = Dispatcher,
                Texture = photo,
                canHideAnimation = false,
            }
        );
    }

    [EventHandler(UIProfileEditDialog.Event.Custom)]
    void PushCustomViewUI() =>
        Stacker.Push<UICustomView>(
            UICustomView.AssetPath,
            new UICustomView.Param { Dispatcher = Dispatcher, canHideAnimation = false }
        );

    [EventHandler(UICustomView.Event.Close)]
    void OnCustomViewClose() => Stacker.Pop();

    /// <summary>Says what a picture of his own costs, and lets the player decide.</summary>
    [EventHandler(UIProfileEditDialog.Event.CheckUserIconChange)]
    void OnProfileEditPictureEvent(UIProfileEditDialog.CheckUserIconChangeParam param) =>
        Stacker
            .Push<UIProfileCheckChangeImageDialog>(
                UIProfileCheckChangeImageDialog.AssetPath,
                new UIProfileCheckChangeImageDialog.Param
                {
                    canHideAnimation = false,
                    RequiredGold = param.RequiredGoldAmount,
                    AmountGold = UserManager.I.GetCurrentTotalGoldCount(),
                    OnClickClose = () => CloseImageCostDialog(param.OnClose),
                    OnClickDeside = () => DecideImageCost(param),
                }
            )
            .ObserveSuccess(dialog =>
            {
                // The dialog is known only once the push has succeeded, so the field and the first
                // ShowGold wait for that.
                m_ImageCostDialog = dialog;
                ShowGold(param);
            });

    /// <summary>
    /// Reads the user's total anew at each call, and does nothing while no cost dialog is kept.
    /// </summary>
    void ShowGold(UIProfileEditDialog.CheckUserIconChangeParam param) =>
        m_ImageCostDialog?.UpdateGoldAmount(UserManager.I.GetCurrentTotalGoldCount(), param.RequiredGoldAmount);

    void DecideImageCost(UIProfileEditDialog.CheckUserIconChangeParam param)
    {
        // With too little gold the dialog stays open and OnDecide isn't called. ShowGold goes
        // along as the callback, so that the open dialog can show a new total.
        if (CommonItem.Gold(param.RequiredGoldAmount).IsEnoughItemWithNotice(() => ShowGold(param)))
            CloseImageCostDialog(param.OnDecide);
    }

    void CloseImageCostDialog(Action? then)
    {
        // Cleared before the pop, so that a late ShowGold finds null and leaves the closing dialog
        // alone. The caller's action comes last, when this dialog has already been popped.
        m_ImageCostDialog = null;
        Stacker.Pop();
        then?.Invoke();
    }
}
