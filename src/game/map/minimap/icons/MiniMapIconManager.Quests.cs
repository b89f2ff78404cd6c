/*
 * Puts quests on the map and carries a chosen quest through to the destination. Clicks, proposals
 * and the tutorial open the details by events on m_Dispatcher, and handlers here take the answers
 * back. A choice is first held in m_DestinationQuest; the route arrives by
 * AddDestinationQuestRoute and is drawn at once, but the destination is applied only after the
 * quest screens have closed. SetupQuest goes past this waiting and applies its quest directly. New
 * quests must be stored in m_OpenQuestLocations before their icons are made, as the icons look
 * there to learn whether they start hidden.
 */
using System.Collections;
using System.Globalization;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>Quests on the folding map: their places, and the route to the chosen one.</summary>
public partial class MiniMapIconManager
{
    /// <summary>
    /// SetupQuestIcon searches these by QuestLocationId; a match gives IsAppear, with which the
    /// icon starts hidden until PlayAppearAnimation.
    /// </summary>
    [NonSerialized]
    QuestLocation[] m_OpenQuestLocations = [];

    /// <summary>
    /// Once it is set, a proposed quest opens as a tutorial, and the focus buttons look for this
    /// quest instead of TutorialQuestId.
    /// </summary>
    [NonSerialized]
    QuestLocation? m_FirstNearestQuestLocation;

    /// <summary>The quest that becomes the destination once the quest screens are closed.</summary>
    [NonSerialized]
    Quest? m_DestinationQuest;

    int TutorialQuestId => m_Map.QuestManager.TutorialQuestId;

    string IdOf(Quest quest) => m_Map.QuestManager.IdOnMap(quest);

    void SetupQuestIcon(QuestLocation place)
    {
        // A quest of a town is shown by the town's own icon. If the master data doesn't know the
        // town, no icon is made.
        if (place.IsCityQuest)
        {
            if (MasterDataManager.I.FindCity(place.CityId) is { } city)
                AddCity(city);
            return;
        }
        Add(
            new QuestIconParam
            {
                IconType = IconType.Quest,
                IconId = IdOf(place.Quest),
                LocationType = place.LocationSourceType,
                Name = place.Quest.Title,
                LatLng = place.LatLng,
                Data = place.Quest,
                MiniMapIconType = place.IconType,
                IsTutorial = place.QuestId == TutorialQuestId,
                IsAppear = m_OpenQuestLocations.Any(open => open.QuestLocationId == place.QuestLocationId),
                OnClickIcon = icon => OpenDetail(place.Quest, icon.LatLng),
            }
        );
    }

    /// <summary>Shows the sign that is the destination, which otherwise has no icon before somebody has read it.</summary>
    void ShowDestinationSign()
    {
        // Builds a location from the destination, so that the sign goes through SetupQuestIcon
        // like other quests. A destination that isn't a signboard, or has no quest, adds nothing.
        if (Destination is { IsSignboard: true, Quest: { } quest } goal)
            SetupQuestIcon(
                new()
                {
                    Quest = quest,
                    QuestId = quest.QuestId,
                    LocationSourceType = goal.LocationType,
                    Latitude = goal.Latitude,
                    Longitude = goal.Longitude,
                }
            );
    }

    /// <summary>
    /// Icons are keyed by id and location type, so both quest types are tried. The result is null
    /// also when the icon found is of another class, as with the signboard of the main story.
    /// </summary>
    MapMiniMapIconQuest? FindIcon(string id) =>
        (
            m_IconList.GetValueOrDefault((id, LocationSourceType.Quest))
            ?? m_IconList.GetValueOrDefault((id, LocationSourceType.QuestNamedArea))
        ) as MapMiniMapIconQuest;

    /// <summary>
    /// Writes the place into the quest that was passed in, because later steps, such as
    /// OnReserveSetDestination, read the position from the quest itself.
    /// </summary>
    void OpenDetail(Quest quest, LatLng place, bool isTutorial = false, bool isProposed = false)
    {
        (quest.Latitude, quest.Longitude) = (place.Lat, place.Lng);
        FocusIcon(place);
        m_Dispatcher!.Dispatch(
            UIMapQuestList.Event.OpenDetail,
            new UIMapQuestDetailParam
            {
                Dispatcher = m_Dispatcher,
                Quest = quest,
                OnClickReceive = update => m_Dispatcher.Dispatch(UIMapQuestList.Event.UpdateQuest, update),
                ShouldShowDestinationUI = !IsIconDestination(IdOf(quest), LocationSourceType.Quest),
                GoldCount = UserManager.I.GetCurrentTotalGoldCount(),
                IsTutorial = isTutorial,
                IsSetDestinationEnable = IsSetDestinationEnable,
                FromNearestSuggest = isProposed,
                CharacterLatlng = m_CharaLatLng,
            }
        );
    }

    /// <summary>Moves the map to a quest, and makes that the destination at once.</summary>
    public void SetupQuest(Quest quest)
    {
        var place = quest.LatLng;
        FocusIcon(place);
        var destination = m_Map.QuestManager.ToDestination(quest);
        // The map moves in any case, but a quest that is the destination already isn't applied
        // again.
        if (IsSetDestinationEnable && !IsIconDestination(destination.Id!, destination.LocationType))
            ApplyDestination(destination);
    }

    /// <summary>Adds the icons of new quests, which stay hidden until their appearance is played.</summary>
    public void SetupOpenQuestLocations(QuestLocation[]? opened, QuestLocation? nearest)
    {
        if (opened is not { Length: > 0 })
            return;
        // Must come before the loop: SetupQuestIcon reads this field, and without it the new icons
        // would show at once instead of waiting for their animation.
        m_OpenQuestLocations = opened;
        foreach (var place in opened)
            SetupQuestIcon(place);
        // The map goes to the proposed quest if it is among the new ones, otherwise to the new one
        // nearest to the robot. Squared distances are enough to compare. MinBy finds one, since
        // the array isn't empty here.
        var first = Array.Find(opened, place => place.QuestLocationId == nearest?.QuestLocationId)
            ?? opened.MinBy(place => MapMathUtil.CalculateDistanceSqr(place.LatLng, m_CharaLatLng))!;
        FocusIcon(first.LatLng);
    }

    [EventHandler(UIMapQuestList.Event.Detail)]
    void DetailQuest(UIMapQuestItem item) => OnOpenDetail(item.Quest);

    [EventHandler(UIMapQuestList.Event.OpenDetail)]
    void OpenQuestDetail(UIMapQuestDetailParam param) => OnOpenDetail(param.Quest);

    /// <summary>
    /// Takes away the mark of a new quest, whether the details were opened from the list or from
    /// the map. A quest without an icon is passed over.
    /// </summary>
    void OnOpenDetail(Quest quest) => FindIcon(IdOf(quest))?.OnClickQuestIcon();

    [EventHandler(UIMapQuestDetail.Event.SetDestination)]
    void OnSetDestinationFromQuestDetail(Quest quest)
    {
        // Held before the event goes out, so that the quest is in place when the route comes back
        // and SetWhenClosed looks for it.
        m_DestinationQuest = quest;
        m_Dispatcher!.Dispatch(Event.DestinationQuest, quest);
    }

    [EventHandler(ReceiveEvent.ReserveSetDestination)]
    void OnReserveSetDestination(Quest quest)
    {
        // Only reserves the quest and moves the map; it becomes the destination when a route
        // arrives and the screens are closed.
        m_DestinationQuest = quest;
        FocusIcon(new(quest.Latitude, quest.Longitude));
    }

    /// <summary>Shows the route to a quest, which becomes the destination once no screen covers the map.</summary>
    [EventHandler(MapDestinationManager.Event.AddDestinationQuestRoute)]
    void AddDestinationQuestRoute(List<LatLng> way)
    {
        m_Route.Show(way);
        Run(SetWhenClosed());
    }

    IEnumerator SetWhenClosed()
    {
        var screens = m_Map.UIManager.Stacker;
        // The details can lie above the list, so the wait lasts until neither is on the stack.
        yield return WaitFor.While(() => screens.IsStacked<UIMapQuestDetail>() || screens.IsStacked<UIMapQuestList>());
        // Two routes in a row start two waits. The first to end takes the quest and clears the
        // field, and the second finds null and stops, so one choice is applied once.
        if (m_DestinationQuest is not { } quest)
            yield break;
        m_DestinationQuest = null;
        ApplyDestination(m_Map.QuestManager.ToDestination(quest));
    }

    [EventHandler(MiniMapManager.Event.FirstNearestQuestLocation)]
    void OnFirstNearestQuestLocation(QuestLocation place) => m_FirstNearestQuestLocation = place;

    [EventHandler(MiniMapManager.Event.FocusNearestQuestIcon)]
    void FocusNearestQuestIcon(QuestLocation place) =>
        OpenDetail(place.Quest, place.LatLng, m_FirstNearestQuestLocation is not null, isProposed: true);

    /// <summary>A button of the tutorial does the same as the one below it.</summary>
    [EventHandler(BgFocusButton.Event.Push)]
    void OnFocusPushEvent(FocusButton button)
    {
        var questId = m_FirstNearestQuestLocation?.QuestId ?? TutorialQuestId;
        // The details open at the icon's place, so a push without an icon for the quest does
        // nothing, like a push of any other button.
        if (
            button is not (FocusButton.QuestIcon or FocusButton.QuestDestination)
            || FindIcon(questId.ToString(CultureInfo.InvariantCulture)) is not { } icon
        )
            return;
        var api = new QuestDetailApi
        {
            Param = { QuestId = button == FocusButton.QuestIcon ? TutorialQuestId : questId },
        };
        api.OnSuccess += response =>
        {
            // The answer can come after the dispatcher is gone; then there is nobody left to tell.
            if (m_Dispatcher is null)
                return;
            if (button == FocusButton.QuestIcon)
                OpenDetail(response.Quest, icon.IconParam.LatLng, isTutorial: true);
            else
                SetLessonsDestination(response);
        };
        NetworkManager.I.Request(api);
    }

    void SetLessonsDestination(QuestDetailResponse response)
    {
        // The quest takes its position from the location in the response, as the destination is
        // made from the quest alone.
        var (quest, place) = (response.Quest, response.QuestLocation);
        (quest.Latitude, quest.Longitude) = (place.Latitude, place.Longitude);
        // The quest is stored by this event before Close takes the details away, as SetWhenClosed
        // needs it once the screens are gone.
        m_Dispatcher!.Dispatch(UIMapQuestDetail.Event.SetDestination, quest);
        m_Dispatcher.Dispatch(UIMapQuestDetail.Event.Close, quest);
        RaiseOnce(DividedTutorialFlag.StartQuest);
        if (m_FirstNearestQuestLocation is not null)
            RaiseOnce(DividedTutorialFlag.IsSetDestinationAfterQuestTutorial);
    }

    /// <summary>
    /// Asks the server only while the flag isn't raised yet, so a repeated lesson sends nothing.
    /// </summary>
    static void RaiseOnce(DividedTutorialFlag flag)
    {
        if (!UserManager.I.IsEndDividedTutorial(flag))
            TutorialDividedFlagUp.Request(new() { Flag = flag });
    }
}
