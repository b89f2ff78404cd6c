/*
 * Shows one category tab and keeps its focus in step with the shared MyRoomTabItemInfo. Others
 * change IsSelect there and raise a bit in NotifyFlag, which OnFrame picks up.
 */
namespace Brevant;

/// <summary>A tab with a category's icon and name.</summary>
public class UIMyRoomTabItem : UIListAnimationItemCommon<UIMyRoomTabItem.Param>
{
    const string IconPath = "Textures/MyRoom/Category/Icon/{0}";

    public class Param : BaseParam
    {
        public required MyRoomTabItemInfo Info;
    }

    Text m_CaptionText;
    SceneObject m_FocusObject;
    ImageBundleHelper m_IconHelper;
    Image m_Icon;

    public MyRoomTabItemInfo Info => m_Param.Info;

    public override bool UpdateData(Param param)
    {
        base.UpdateData(param);
        // Older notices are dropped, as SetSelect below shows the present state anyway.
        Info.NotifyFlag = 0;
        m_CaptionText.Value = Info.Data.Name;
        m_IconHelper.Load(string.Format(IconPath, Info.Data.MyRoomShopItemCategoryInfoId));
        SetSelect(Info.IsSelect);
        return false;
    }

    public void SetSelect(bool isSelected)
    {
        m_FocusObject.ActiveSelf = isSelected;
        m_CaptionText.Color = m_Icon.Color = isSelected ? Color.White : MyRoomConstants.TabInk;
    }

    protected override void OnFrame()
    {
        // Frames may pass before the first UpdateData, when there is no Info yet.
        if (m_Param is not null && CheckNotifyFlag(MyRoomTabItemInfo.FlagSelectUpdate))
            SetSelect(Info.IsSelect);
    }

    /// <summary>
    /// Reading a notice uses it up, and other bits stay: with NotifyFlag 3, asking for 1 gives true
    /// and leaves 2.
    /// </summary>
    public bool CheckNotifyFlag(int flag)
    {
        if ((Info.NotifyFlag & flag) == 0)
            return false;
        Info.NotifyFlag &= ~flag;
        return true;
    }
}
