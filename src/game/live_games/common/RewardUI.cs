using System.Collections;
using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant.Live.Service;

/// <summary>Shows the rewards won in a game.</summary>
public class RewardUI : StackableUIBase<RewardUI.Param>
{
    public const string AssetPath = "UI/RealTimeCommon/UILiveReward";
    const string GiftIconName = "Icon";

    Text m_DescUserName,
        m_ItemCount;
    Image m_ItemImage;

    /// <summary>Shown only when the player himself has won: the message, and where the reward waits, among the presents or with his yells.</summary>
    Image m_GetImage,
        m_PlaceImage,
        m_YellPlaceImage;
    AnimEventReceiver m_Animation;

    public class Param : UIStacker.DefaultParam
    {
        public CommonItemType Type;
        public int ID;
        public int Amount;
        public required string UserName;
        public Action? Callback;

        /// <summary>True when the player himself gets the reward, even if `UserName` names his side.</summary>
        public bool IsMine;

        /// <summary>The reward waits among the presents, whether there is room for it or not.</summary>
        public bool IsInPost;

        /// <summary>Bundle and asset of its picture; none for what has none.</summary>
        public (string Path, string Name)? Picture =>
            Type switch
            {
                CommonItemType.GiftItem => (AssetPathUtility.GetGiftPath(ID), GiftIconName),
                CommonItemType.MyRoomObject => ($"MyRoom/Object/Thumb/{ID}", $"{ID}"),
                _ => null,
            };
    }

    public override void OnEscape(Action? onComplete) { }

    public override IEnumerator OnOpen(Param? param)
    {
        var isMine = param!.IsMine || UserManager.IsValid() && UserManager.I.UserName == param.UserName;
        m_GetImage.Object.ActiveSelf = isMine;
        m_PlaceImage.Object.ActiveSelf = isMine && param.IsInPost;
        m_YellPlaceImage.Object.ActiveSelf = isMine && !param.IsInPost && param.Type == CommonItemType.GiftItem;
        m_Animation.SetTrigger(name =>
        {
            if (name == "end")
                param!.Callback?.Invoke();
        });
        m_DescUserName.Value = MessageDataManager.I.GetMessage(MessageId.LiveData.LiveRewardDesc, param.UserName);
        m_ItemCount.Value = MessageDataManager.I.GetMessage(MessageId.CommonData.AmountCrossFormat, param.Amount);
        m_ItemImage.Object.ActiveSelf = false;
        if (param.Picture is not var (path, name))
            yield break;
        var picture = ResourceManager.I.Load<Sprite>(path, name);
        yield return picture;
        m_ItemImage.Sprite = picture.Value;
        m_ItemImage.Object.ActiveSelf = true;
        yield return null;
    }
}
