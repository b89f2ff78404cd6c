/*
 * Merges the parts of an answer into the state held since the login. `ApplyUserDataSet` lets
 * `TakeOver` pass the parts to one method each, which update lists or fields of `UserDataSet`.
 * News of single changes goes through `NotifyOf`: while `m_News` is set it is queued and told
 * after the last part, followed by one notice for the whole set; when a method is called on its
 * own, it goes out at once. Some parts, such as books and lives, have no news of their own.
 * Several methods use the lists or `UserDataSet` unchecked, so call them only after the login.
 */
using Brevant.Net;

namespace Brevant;

/// <summary>Takes over what an answer changed. Each part may also be applied on its own; an absent one changes nothing.</summary>
public partial class UserManager
{
    /// <summary>What listeners hear once the whole answer is taken over. Null while none is.</summary>
    List<Action>? m_News;

    /// <summary>Does nothing before the login. Listeners are notified at the end, so that none sees a state that is new only in part.</summary>
    public void ApplyUserDataSet(UserDataSet? dataSet)
    {
        if (dataSet is null || UserDataSet is null)
            return;
        var news = m_News = [];
        try
        {
            TakeOver(dataSet);
        }
        finally
        {
            // Cleared also when a part throws; otherwise later calls would go on queueing news
            // that nobody tells.
            m_News = null;
        }
        // `m_News` is null by now, so a listener that applies something itself notifies at once
        // and doesn't change the list in this loop, which only the local `news` still holds.
        foreach (var notify in news)
            notify();
        Notify(UserDataSet);
    }

    /// <summary>
    /// A queued action runs after all parts are in, so it must not count on the state of the moment
    /// when it was made.
    /// </summary>
    void NotifyOf(Action news)
    {
        if (m_News is null)
            news();
        else
            m_News.Add(news);
    }

    /// <summary>
    /// Silent while an answer is taken over, since `ApplyUserDataSet` ends with this same notice;
    /// otherwise gold, levels and stamina would each repeat it.
    /// </summary>
    void NotifyOfSet()
    {
        if (m_News is null)
            Notify(UserDataSet);
    }

    /// <summary>
    /// The order of the calls is also the order of the queued news: items are told before gifts,
    /// and gifts before the badge that follows the gold.
    /// </summary>
    void TakeOver(UserDataSet dataSet)
    {
        ApplyUser(dataSet.User);
        ApplyUserItem(dataSet.UserItems);
        ApplyUserConsumableItem(dataSet.UserConsumableItems);
        ApplyUserGifts(dataSet.UserGiftItems);
        ApplyUserGiftPieces(dataSet.UserGiftPieces);
        ApplyUserOrnamentList(dataSet.UserOrnamentItems);
        ApplyUserOrnamentSetList(dataSet.UserOrnamentItemSetList);
        ApplyUserPelloma(dataSet.UserPellomaStatusList, null);
        ApplyUserGold(dataSet.CurrentGold);
        ApplyUserCommentLevel(dataSet.UserCommentLevelList);
        ApplyUserMileage(dataSet.UserMileage);
        ApplyUserSnsInfo(dataSet.UserSnsInfo);
        ApplyUserLocation(dataSet.UserLocation);
        ApplyUserParameter(dataSet.UserParameter);
        ApplyUserBooks(dataSet.UserGiftItemBookList);
        ApplyUserLives(dataSet.UserLiveList);
        ApplyUserCharacter(dataSet.UserCharacter);
        ApplyUserEquipmentSets(dataSet.UserEquipmentSetList);
        ApplyUserMapAttribute(dataSet.UserMapAttribute);
        ApplyUserMainEpisode(dataSet.UserMainEpisode);
        ApplyUserSideEpisodes(dataSet.UserSideEpisodes);
        ApplyInLiveNotificationList(dataSet.InLiveNotificationList);
        ApplyInAppNotificationList(dataSet.InAppNotificationList);
        ApplyUserCity(dataSet.UserCities);
        ApplyUserQuest(dataSet.UserQuests);
        ApplyUpdateSignBoard(dataSet.SignboardForUpdateList);
        ApplyMapGeneralTalkList(dataSet.MapGeneralTalkList);
        ApplyOpenQuestLocation(dataSet.OpenQuestLocations);
        ApplyUserMyRoomCatalog(dataSet.UserMyRoomCatalogList);
        ApplyUserMyRoomShopItemGroup(dataSet.UserMyRoomShopItemGroupList);
        ApplyNearestQuestLocation(dataSet.NearestQuestLocation);
        ApplyOpenChildQuestLocation(dataSet.OpenChildQuestLocation);
        ApplyUserRadio(dataSet.RadioList);
        ApplyUserStamina(dataSet.Stamina);
        ApplyUserKizuna(dataSet.UserKizunaPoint);
        ApplyUserUpdatePoi(dataSet.UpdatePoi);
        ApplyPreferredTipsList(dataSet.PreferredTips);
    }

    public void ApplyUserItem(UserItem[]? items) => Each(items, ApplyUserItem);

    /// <summary>
    /// A held item is updated in place, so references to it stay valid. Listeners get the item that
    /// arrived, which is the held one only if it was new.
    /// </summary>
    public void ApplyUserItem(UserItem item)
    {
        if (UserItemList.GetUserItem(item.ItemId) is { } held)
            held.ApplyUserItem(item);
        else
            AddUserItem(item);
        NotifyOf(() => Notify(item));
    }

    /// <summary>
    /// Joins the item with the master data, a missing master list counting as empty, and tells no
    /// one: the notice is left to `ApplyUserItem`.
    /// </summary>
    public void AddUserItem(UserItem item)
    {
        item.ApplyItem(MasterDataManager.I.ItemList ?? []);
        UserItemList!.Add(item);
    }

    public void ApplyUserConsumableItem(UserConsumableItem[]? items) => Each(items, ApplyUserConsumableItem);

    /// <summary>Updates an item, or removes it when it is used up.</summary>
    public void ApplyUserConsumableItem(UserConsumableItem item)
    {
        var held = UserConsumeItemList!.Find(other => other.UserConsumableItemId == item.UserConsumableItemId);
        // Tested first, so that a used up item which isn't held is not added either; the removal
        // then finds nothing.
        if (!item.CanUsed)
            RemoveUserConsumableItem(item);
        else if (held is not null)
            held.ApplyUserConsumableItem(item);
        else
        {
            AddUserConsumableItem(item);
            // The new item stands at the end until now: `AddUserConsumableItem` leaves the sorting
            // to its caller.
            SortConsumables();
        }
    }

    public void AddUserConsumableItem(UserConsumableItem item)
    {
        item.ApplyConsumableItem(MasterDataManager.I.ConsumableItemList ?? []);
        UserConsumeItemList!.Add(item);
    }

    public void RemoveUserConsumableItem(UserConsumableItem removeItem)
    {
        UserConsumeItemList!.RemoveAll(item => item.UserConsumableItemId == removeItem.UserConsumableItemId);
        SortConsumables();
    }

    /// <summary>
    /// Puts a new list in place of the old one, so a reference to `UserConsumeItemList` kept from
    /// before goes out of date. The sort is stable: items of equal priority keep their order.
    /// </summary>
    void SortConsumables() => UserConsumeItemList = [.. UserConsumeItemList!.OrderBy(item => item.Priority)];

    public void ApplyUserGifts(UserGiftItem[]? gifts)
    {
        if (gifts is null)
            return;
        Each(gifts, ApplyUserGift);
        // Copies the list back, because gifts that were new have only been added to
        // `UserGiftList`.
        UserDataSet?.UserGiftItems = [.. UserGiftList!];
    }

    public void ApplyUserGift(UserGiftItem gift)
    {
        if (UserGiftList.GetUserGift(gift.GiftItemId) is { } held)
            held.ApplyUserGift(gift);
        else
        {
            gift.ApplyGift(MasterDataManager.I.GiftList ?? []);
            UserGiftList!.Add(gift);
        }
        NotifyOf(() => Notify(gift));
    }

    public void ApplyUserGiftPieces(UserGiftPiece[]? pieces) => Each(pieces, ApplyUserGiftPiece);

    public void ApplyUserGiftPiece(UserGiftPiece piece)
    {
        // Pieces are found by the gift they belong to, so a second entry for the same gift updates
        // the first instead of standing beside it.
        if (GetPiece(piece.GiftItemId) is { } held)
            held.ApplyUserPiece(piece);
        else
        {
            piece.ApplyGift(MasterDataManager.I.GiftList ?? []);
            UserPieceList!.Add(piece);
        }
        NotifyOf(() => Notify(piece));
    }

    public void ApplyUserOrnamentList(UserOrnamentItem[]? ornaments) => Each(ornaments, ApplyUserOrnament);

    /// <summary>
    /// If one answer holds the same `OrnamentItemId` twice, the second entry updates the first, and
    /// both are announced.
    /// </summary>
    public void ApplyUserOrnament(UserOrnamentItem ornament)
    {
        if (UserOrnamentList.GetUserOrnament(ornament.OrnamentItemId) is { } held)
            held.ApplyUserOrnament(ornament);
        else
        {
            ornament.ApplyOrnament(MasterDataManager.I.OrnamentList ?? []);
            UserOrnamentList!.Add(ornament);
        }
        NotifyOf(() => Notify(ornament));
    }

    public void ApplyUserOrnamentSetList(UserOrnamentItemSet[]? sets) => Each(sets, ApplyUserOrnamentSet);

    public void ApplyUserOrnamentSet(UserOrnamentItemSet set)
    {
        if (UserOrnamentSetList.GetUserOrnamentSet(set.OrnamentItemSetId) is { } held)
            held.ApplyUserOrnamentSet(set);
        else
        {
            set.ApplyOrnamentSet(MasterDataManager.I.OrnamentSetList ?? []);
            UserOrnamentSetList!.Add(set);
        }
        NotifyOf(() => Notify(set));
    }

    public void ApplyUserPelloma(UserPellomaStatus[]? statuses, LevelUp? levelup) =>
        Each(statuses, status => ApplyUserPelloma(status, levelup));

    /// <summary>Ignores performers whom the login data doesn't contain.</summary>
    public void ApplyUserPelloma(UserPellomaStatus status, LevelUp? levelup)
    {
        // Without a login or a status list the search runs over an empty array and gives -1, so
        // the lines after the check can rely on both.
        var index = Array.FindIndex(UserDataSet?.UserPellomaStatusList ?? [], held =>
            held.PellomaId == status.PellomaId
        );
        if (index < 0)
            return;
        // Replaces the whole object, unlike items and gifts: a status fetched earlier doesn't
        // follow the change.
        UserDataSet!.UserPellomaStatusList![index] = status;
        NotifyOf(() => Notify(status, levelup));
    }

    public void ApplyUserGold(UserCurrentGold? gold)
    {
        if (gold is null || UserDataSet is null)
            return;
        // The amounts are copied into the held object, so whoever keeps a reference to it sees the
        // new gold.
        var held = UserDataSet.CurrentGold ??= new UserCurrentGold();
        held.Gold = gold.Gold;
        held.FreeGold = gold.FreeGold;
        held.PaidGold = gold.PaidGold;
        NotifyOfSet();
        // Within an answer the badge is thus worked out only after all parts are in.
        NotifyOf(UpdateGiftPieceBadge);
    }

    public void ApplyUserCommentLevel(UserCommentLevel[]? levels)
    {
        if (levels is not { Length: > 0 } || UserDataSet is null)
            return;
        // An array can't grow, so the levels are merged in a list and written back. Performers 1
        // and 2 held, with 2 and 3 arriving, give 1, the new 2, and 3.
        var list = new List<UserCommentLevel>(UserDataSet.UserCommentLevelList ?? []);
        Each(levels, level => ReplaceOrAdd(list, level, held => held.PellomaId == level.PellomaId));
        UserDataSet.UserCommentLevelList = [.. list];
        NotifyOfSet();
    }

    public void ApplyUserMileage(UserMileage? mileage) =>
        ApplyToSet(mileage, (set, value) => (set.UserMileage ??= new UserMileage()).Point = value.Point);

    public void ApplyUserSnsInfo(UserSnsInfo? info) => ApplyToSet(info, (set, value) => set.UserSnsInfo = value);

    public void ApplyUserLocation(UserLocation? location) =>
        ApplyToSet(location, (set, value) => set.UserLocation = value);

    public void ApplyUserParameter(UserParameter? parameter) =>
        ApplyToSet(parameter, (set, value) => set.UserParameter = value);

    public void ApplyUserMapAttribute(UserMapAttribute? attribute) =>
        ApplyToSet(attribute, (set, value) => set.UserMapAttribute = value);

    public void ApplyUserMainEpisode(UserMainEpisode? episode) =>
        ApplyToSet(episode, (set, value) => set.UserMainEpisode = value);

    public void ApplyUserStamina(Stamina? stamina) => ApplyToSet(stamina, (set, value) => set.Stamina = value);

    public void SetStamina(Stamina? stamina) => ApplyUserStamina(stamina);

    /// <summary>
    /// Serves the parts that are a single object in the set. A null value or a missing login ends
    /// it before `apply` runs, so the lambdas needn't check, and no notice goes out.
    /// </summary>
    void ApplyToSet<T>(T? value, Action<UserDataSet, T> apply)
        where T : class
    {
        if (value is null || UserDataSet is null)
            return;
        apply(UserDataSet, value);
        NotifyOfSet();
    }

    public void ApplyUserBooks(UserGiftItemBook[]? books) => Each(books, ApplyUserBook);

    /// <summary>
    /// Gives no notice; within an answer, the one for the whole set at the end covers it.
    /// </summary>
    public void ApplyUserBook(UserGiftItemBook book) =>
        ReplaceOrAdd(UserBookList!, book, held => held.GiftItemBookId == book.GiftItemBookId);

    public void ApplyUserLives(UserLive[]? lives) => Each(lives, ApplyUserLive);

    public void ApplyUserLive(UserLive live) => ReplaceOrAdd(UserLiveList!, live, held => held.LiveId == live.LiveId);

    public void ApplyUserCharacter(UserCharacter? character) => UserCharacter = character ?? UserCharacter;

    public void ApplyUserEquipmentSets(UserEquipmentSet[]? sets) => Each(sets, ApplyUserEquipmentSet);

    /// <summary>
    /// Type and id together are the key: the same `EquipmentId` under another `EquipmentType` is an
    /// entry of its own.
    /// </summary>
    public void ApplyUserEquipmentSet(UserEquipmentSet set) =>
        ReplaceOrAdd(UserEquipmentSetList!, set, held =>
            held.EquipmentType == set.EquipmentType && held.EquipmentId == set.EquipmentId
        );

    public void ApplyUserSideEpisodes(UserSideEpisode[]? episodes) => Each(episodes, ApplyUserSideEpisode);

    public void ApplyUserSideEpisode(UserSideEpisode episode) =>
        ReplaceOrAdd(UserSideEpisodeList!, episode, held => held.SideEpisodeId == episode.SideEpisodeId);

    // Sent once, with the next notification of the whole set.

    public void ApplyInLiveNotificationList(InLiveNotification[]? list) =>
        UserDataSet!.InLiveNotificationList = list ?? UserDataSet.InLiveNotificationList;

    /// <summary>
    /// Null keeps the held list, but an empty array replaces it. `UserDataSet` is written even for
    /// null, so the login must have happened.
    /// </summary>
    public void ApplyInAppNotificationList(InAppNotification[]? list) =>
        UserDataSet!.InAppNotificationList = list ?? UserDataSet.InAppNotificationList;

    public void ApplyMapGeneralTalkList(MapGeneralTalk[]? list) =>
        UserDataSet!.MapGeneralTalkList = list ?? UserDataSet.MapGeneralTalkList;

    /// <summary>
    /// Only adds: a city that is held already stays the same object, whatever the answer says about
    /// it.
    /// </summary>
    public void ApplyUserCity(UserCity[]? cities) => Each(cities, city =>
        {
            if (!UserCityList!.Exists(held => held.CityId == city.CityId))
                UserCityList.Add(city);
        });

    public void ApplyUserQuest(UserQuest[]? quests)
    {
        if (quests is null)
            return;
        Each(quests, quest =>
        {
            if (FindUserQuest(quest.QuestId) is not { } held)
            {
                UserQuestList!.Add(quest);
                return;
            }
            // Must come before the next line, which hands this quest over to the held one.
            quest.SetOldUnlock();
            held.ApplyUserQuest(quest);
        });
        // The set keeps just the quests of this call, while `UserQuestList` has the merged ones.
        // An empty array therefore empties the former and leaves the latter alone.
        UserDataSet!.UserQuests = quests;
    }

    public void ApplyUpdateSignBoard(SignboardForUpdate[]? list) =>
        UserDataSet!.SignboardForUpdateList = list ?? UserDataSet.SignboardForUpdateList;

    /// <summary>
    /// An empty array changes nothing here, just like null, so the locations can't be cleared this
    /// way.
    /// </summary>
    public void ApplyOpenQuestLocation(QuestLocation[]? locations)
    {
        if (locations is { Length: > 0 })
            UserDataSet!.OpenQuestLocations = locations;
    }

    // Entries that the user holds already stay as they are.

    public void ApplyUserMyRoomCatalog(UserMyRoomCatalog[]? catalogs)
    {
        // `DistinctBy` keeps the first of equal ids, and the held entries come first. Held 1 and
        // 2, with 2 and 3 arriving, give 1, the held 2, and 3; swapping the two sides of `Concat`
        // would let the answer win.
        if (catalogs is { Length: > 0 })
            UserDataSet!.UserMyRoomCatalogList =
            [
                .. (UserDataSet.UserMyRoomCatalogList ?? [])
                    .Concat(catalogs)
                    .DistinctBy(catalog => catalog.UserMyRoomCatalogId),
            ];
    }

    public void ApplyUserMyRoomShopItemGroup(UserMyRoomShopItemGroup[]? groups)
    {
        if (groups is { Length: > 0 })
            UserDataSet!.UserMyRoomShopItemGroupList =
            [
                .. (UserDataSet.UserMyRoomShopItemGroupList ?? [])
                    .Concat(groups)
                    .DistinctBy(group => group.MyRoomShopItemGroupId),
            ];
    }

    public void ApplyNearestQuestLocation(QuestLocation? location) =>
        UserDataSet!.NearestQuestLocation = location ?? UserDataSet.NearestQuestLocation;

    public void ApplyOpenChildQuestLocation(QuestLocation? location) =>
        UserDataSet!.OpenChildQuestLocation = location ?? UserDataSet.OpenChildQuestLocation;

    /// <summary>
    /// Radios aren't stored here, only passed on to the listeners; an empty array brings no notice.
    /// </summary>
    public void ApplyUserRadio(Radio[]? radios)
    {
        if (radios is { Length: > 0 })
            NotifyOf(() => Notify(radios));
    }

    public void ApplyUserKizuna(UserKizunaPoint? point) =>
        UserDataSet!.UserKizunaPoint = point ?? UserDataSet.UserKizunaPoint;

    /// <summary>
    /// A bool can't be absent, so every answer overwrites the value.
    /// </summary>
    public void ApplyUserUpdatePoi(bool updatePoi) => UserDataSet!.UpdatePoi = updatePoi;

    /// <summary>
    /// Tips gather over several answers: one with a known `Id` takes the place of the old one,
    /// others go to the end.
    /// </summary>
    public void ApplyPreferredTipsList(Tip[]? tips) =>
        Each(tips, tip => ReplaceOrAdd(PreferredTipsList!, tip, held => held.Id == tip.Id));

    /// <summary>
    /// Null counts as an empty array, which spares the callers a check for absent parts.
    /// </summary>
    static void Each<T>(T[]? list, Action<T> apply)
    {
        foreach (var item in list ?? [])
            apply(item);
    }

    /// <summary>
    /// Keeps the order: with ids 4 and 7 held, a new 7 takes the second place and a 9 becomes the
    /// third. Only the first match is replaced, so the key should be unique in the list.
    /// </summary>
    static void ReplaceOrAdd<T>(List<T> list, T item, Predicate<T> isSame)
    {
        var index = list.FindIndex(isSame);
        if (index < 0)
            list.Add(item);
        else
            list[index] = item;
    }
}
