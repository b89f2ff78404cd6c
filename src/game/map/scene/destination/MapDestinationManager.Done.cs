using System.Globalization;
using Brevant.Net;
using Quorix.SimpleEvent;

// A destination is given up when what the player wanted there is done, or is no more.
public partial class MapDestinationManager
{
    public void InitializeNotify(UserDataSet? dataSet) { }

    public void Notify(UserDataSet dataSet)
    {
        // When a quest opens, it continues elsewhere than at the sign that offered it.
        var isSignGone =
            m_CurrentDestination is { IsSignboard: true }
            && dataSet.OpenQuestLocations?.Any(place => IsQuest(place.QuestId)) == true;
        if (isSignGone || dataSet.ResetDestinationQuest && m_CurrentDestination is not null)
            Forget();
    }

    [EventHandler(MapTreasureBoxManager.Event.StartTreasureBox)]
    [EventHandler(MapTreasureBoxManager.Event.ReOpenTreasureBox)]
    void OnTreasure(MapTreasureBoxManager.StartTreasureBoxParam box)
    {
        OnRequestQuestResult(box.ClearedQuests);
        OnRequestQuestResult(box.ClearedRewardLessQuests);
        OnRequestQuestResult(box.ProgressedQuests);
    }

    [EventHandler(MapTransportationManager.Event.ClearedStationReleaseQuest)]
    void OnClearedStationReleaseQuest(Quest quest) => OnShootingResult(quest.QuestId);

    void OnRequestQuestResult(Quest[]? quests)
    {
        if (quests?.Any(quest => IsQuest(quest.QuestId)) == true)
            Forget();
    }

    [EventHandler(MapStateShootingResultBase.ResultEvent.ResetQuestDestination)]
    void OnShootingResult(int questId)
    {
        if (IsQuest(questId))
            Forget();
    }

    bool IsQuest(int id) => m_CurrentDestination is { IsQuest: true, Quest: { } wanted } && wanted.QuestId == id;

    [EventHandler(MapStateStoryArrival.Event.SideStoryClear)]
    void OnSideStoryTold(int id)
    {
        if (m_CurrentDestination?.IsTargetId(MapDestination.IdOfSideStory(id)) == true)
            Forget();
    }

    /// <summary>A sign that is read is no destination any more: it tells where its quest goes on.</summary>
    [EventHandler(MapStateSignboardArrival.Event.Start)]
    void OnEnterSignboard(MapStateSignboardArrivalParam param)
    {
        if (param.Signboard is { } sign && sign.QuestId == m_CurrentDestination?.Quest?.QuestId)
            Forget();
    }

    [EventHandler(MapPostBox.Event.GoStateLetter)]
    void OnEventLetter(MapStateLetter.PostParam param)
    {
        if (m_CurrentDestination is { LocationType: LocationSourceType.Post } post && post.IsTargetId(param.Post.ID))
            Forget();
    }

    [EventHandler(MapDungeon.Event.ExpireTimeLimitedNameArea)]
    void OnExpireTimeLimitedNameArea(NamedAreaCommon area)
    {
        if (IsArea(area))
            Forget();
    }

    /// <summary>A dungeon that goes is no destination any more. That of a quest stays one, since it comes again.</summary>
    [EventHandler(MapDungeon.Event.DisappearNamedArea)]
    void OnDisappearNamedArea(NamedAreaCommon area)
    {
        if (IsArea(area) && area.LocationSourceType != LocationSourceType.QuestNamedArea)
            Forget();
    }

    /// <summary>Who has been inside a festival's dungeon isn't led there again.</summary>
    [EventHandler(MapDungeonManager.Event.EscapeDungeon)]
    void OnEscapeDungeon(MapDungeonInside inside)
    {
        if (inside.Data.IsLimited && IsArea(inside.Data))
            Forget();
    }

    bool IsArea(NamedAreaCommon area) =>
        m_CurrentDestination is { } destination
        && destination.LocationType == area.LocationSourceType
        && (area.IsSameNamedArea(destination) || destination.IsTargetId(area.NamedAreaCommonId));

    /// <summary>The ids of the event's areas contain its number, behind the colon.</summary>
    [EventHandler(MapDungeonManager.Event.LimitedDestEnd)]
    void LimitedDestEnd(TimeLimitedNamedAreaEventInfo? info)
    {
        if (m_CurrentDestination is not { LocationType: LocationSourceType.TimeLimitedNamedArea } destination)
            return;
        var number = destination.Id?.Split(':') is [_, var id, ..] ? id.Split('_')[0] : null;
        if (info is null || number != info.LiveId.ToString(CultureInfo.InvariantCulture))
            Forget();
    }
}
