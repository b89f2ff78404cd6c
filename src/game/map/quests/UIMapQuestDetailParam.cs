using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

public class UIMapQuestDetailParam : UIStacker.DefaultParam
{
    public IDispatcher Dispatcher;
    public Quest Quest;

    /// Called when the rewards have been taken.
    public Action<UIMapQuestList.UpdateQuestParam>? OnClickReceive;
    public Action<Quest>? OnClickSetDestination;
    public Action? OnClose;
    public Action? OnClickCancel;

    /// The player's gold before the rewards.
    public int GoldCount;

    /// The player is shown where to set a destination.
    public bool IsTutorial;
    public bool IsSetDestinationEnable = true;
    public bool ShouldShowDestinationUI = true;
    public LatLng CharacterLatlng;
    public bool PauseMiniMapCamera = true;

    /// Tells with this text that the quest has just been found.
    public bool DiscoverAnimation;
    public bool IsDiscoverQuest;
    public string DiscoverText = "";

    /// The town has proposed the quest.
    public bool FromNearestSuggest;
    public Action<QuestShowDetailResponse>? OnShowDetailResponse;
}

/// A reward that has a screen of its own.
public class ShowRewardDialogParam
{
    public CommonItem RewardItem;

    /// The quest isn't done yet.
    public bool IsNotClear;
    public Action? OnClose;
    public bool IsNew;
}
