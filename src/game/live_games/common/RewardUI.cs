using System.Collections;
using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant.Live.Service;

/// What somebody has won in a game.
public class RewardUI : StackableUIBase<RewardUI.Param>
{
    public const string AssetPath = "UI/RealTimeCommon/UILiveReward";
    const string GiftIconName = "Icon";

    Text m_DescUserName,
        m_ItemCount;
    Image m_ItemImage;

    /// Shows when it is the player himself.
    Image m_GetImage;
    AnimEventReceiver m_Animation;

    public class Param : UIStacker.DefaultParam
    {
        public CommonItemType Type;
        public int ID;
        public int Amount;
        public required string UserName;
        public Action? Callback;

        /// Bundle and asset of its picture; none for what has none.
        public (string Path, string Name)? Picture =>
            Type switch
            {
                CommonItemType.GiftItem => ($"GiftIcon/{ID}", GiftIconName),
                CommonItemType.MyRoomObject => ($"MyRoom/Object/Thumb/{ID}", $"{ID}"),
                _ => null,
            };
    }

    public override void OnEscape(Action? onComplete) { }

    public override IEnumerator OnOpen(Param? param)
    {
        m_GetImage.Object.ActiveSelf = UserManager.IsValid() && UserManager.I.UserName == param!.UserName;
        m_Animation.SetTrigger(name =>
        {
            if (name == "end")
                param!.Callback?.Invoke();
        });
        m_DescUserName.Value = MessageDataManager.I.GetMessage(MessageId.LiveData.LiveRewardDesc, param!.UserName);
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
