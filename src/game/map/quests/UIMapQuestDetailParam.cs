using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

public class UIMapQuestDetailParam : UIStacker.DefaultParam
{
    public IDispatcher Dispatcher;
    public Quest Quest;

    /// <summary>Called when the rewards have been taken.</summary>
    public Action<UIMapQuestList.UpdateQuestParam>? OnClickReceive;
    public Action<Quest>? OnClickSetDestination;
    public Action? OnClose;
    public Action? OnClickCancel;

    /// <summary>The player's gold before the rewards.</summary>
    public int GoldCount;

    /// <summary>True while a tutorial shows how to set a destination.</summary>
    public bool IsTutorial;
    public bool IsSetDestinationEnable = true;
    public bool ShouldShowDestinationUI = true;
    public LatLng CharacterLatlng;
    public bool PauseMiniMapCamera = true;

    /// <summary>With these set, an animation with `DiscoverText` tells that the quest has just been found.</summary>
    public bool DiscoverAnimation;
    public bool IsDiscoverQuest;
    public string DiscoverText = "";

    /// <summary>True when the game has proposed the quest as the nearest one.</summary>
    public bool FromNearestSuggest;
    public Action<QuestShowDetailResponse>? OnShowDetailResponse;
}

/// <summary>A reward that has a screen of its own.</summary>
public class ShowRewardDialogParam
{
    public CommonItem RewardItem;

    /// <summary>True before the quest is cleared.</summary>
    public bool IsNotClear;
    public Action? OnClose;
    public bool IsNew;
}
