using Brevant;
using Brevant.Net;
using LocalServers.Tables;

namespace LocalServers.Game;

/// <summary>A user on the first day.</summary>
static class Newcomer
{
    const int FirstEpisode = 1,
        FirstYells = 3,
        FirstMaterials = 10,
        FullStamina = 100,
        ResidentsRank = 10,
        ResidentsDays = 42,
        Snack = 4000003;

    public const int Performers = 8;

    /// <summary>The name of the user who is here from the start, until he takes another one. The tables know him by it.</summary>
    public const string FirstName = "ひなた";

    /// <summary>A place before Tokyo's station.</summary>
    static readonly LatLng Home = new(35.6812, 139.7671);

    /// <summary>Colour types of the robot by colour number: shell, trim, joints, hands, key, legs.</summary>
    public static readonly int[] Colors = [1, 2, 3, 4, 2, 4];

    static readonly EquipmentType[] Worn =
    [
        EquipmentType.Body,
        EquipmentType.Leg,
        EquipmentType.Accessory,
        EquipmentType.Eye,
        EquipmentType.Mouth,
        EquipmentType.Pattern,
    ];

    /// <summary>New in the garage on the first day, so that there is something to change into.</summary>
    internal static readonly (EquipmentType Type, int Id)[] Spare =
    [
        (EquipmentType.Leg, 2),
        (EquipmentType.Accessory, 2),
        (EquipmentType.Eye, 2),
        (EquipmentType.Mouth, 2),
        (EquipmentType.Backpack, 1),
        (EquipmentType.Pattern, 2),
    ];

    /// <summary>The id of the new user.</summary>
    public static string Register(UserStore store, MasterData master, string name, DateTime now)
    {
        var id = Guid.NewGuid().ToString("N");
        foreach (var record in Records(id, name, now))
            store.Save(id, record, UserState.IdOf(record));
        foreach (var (item, message, days) in master.Presents)
            Presents.Send(store, id, now, item, message, days);
        foreach (var (type, part) in Spare)
            Keep(store, id, Part(master, type, part));
        // Enough for the first pieces of furniture.
        foreach (var material in master.Materials)
            Keep(store, id, new UserItem { ItemId = material.Id, Amount = FirstMaterials });
        // There is something to give in the very first live.
        store.Save(
            id,
            new UserItem { ItemId = CommonItem.MEMORY_PIECE_ID, Amount = 20 },
            CommonItem.MEMORY_PIECE_ID.ToString()
        );
        // The bouquet lies in pieces: the story begins with it.
        foreach (var gift in master.Tables.GiftItemList.Where(gift => gift.Id != Story.Bouquet).Take(FirstYells))
            Keep(store, id, YellBook.Page(gift, UserGiftItemBook.FULL_PERCENT_VALUE, 0, now));
        return id;
    }

    /// <summary>The user who is here from the start: Hinata knows the town already.</summary>
    public static string First(UserStore store, MasterData master, DateTime now)
    {
        if (store.Find<FirstUser>("") is { } first)
            return first.Id;
        var id = Resident(store, master, FirstName, now);
        store.Save("", new FirstUser { Id = id });
        return id;
    }

    /// <summary>The id of a new user who has lived through the story, and needs no lessons.</summary>
    public static string Resident(UserStore store, MasterData master, string name, DateTime now)
    {
        var id = Register(store, master, name, now);
        // Only the last part goes on for ever.
        Story.PutInto(store, id, master.Story.Length - 1);
        var user = store.Find<User>(id)!;
        // Nothing needs to be explained to him.
        foreach (var flag in Enum.GetValues<DividedTutorialFlag>())
            user.DividedTutorialFlag |= 1L << (int)flag - 1;
        user.RankGauge = BattleRewards.GaugeAt(ResidentsRank);
        user.CreatedAt = now.AddDays(-ResidentsDays);
        store.Save(id, user);
        store.Save(id, GameRecords.OfNeighbour(user));
        store.Save(id, RobotSkills.At(master, ResidentsRank));
        PackRobot(store, master, id);
        Befriend(store, id, now);
        FillYellBook(store, master, id, now);
        WriteLetters(store, master, id, now);
        // The town round his home is nothing new to him.
        Keep(store, id, new UserCity { UserId = id, CityId = (ulong)Towns.Nearest(master, Home).Id });
        return id;
    }

    /// <summary>Two performers have written in all these weeks. He has read all but the last letter, which comes just now.</summary>
    static void WriteLetters(UserStore store, MasterData master, string id, DateTime now)
    {
        Letters.Write(store, master, id, 1, Letters.FirstLive, now.AddDays(1 - ResidentsDays));
        Letters.Write(store, master, id, 2, Letters.FirstLive, now.AddDays(-ResidentsDays / 2));
        Letters.Write(store, master, id, 2, Letters.FirstGift, now.AddDays(-ResidentsDays / 3));
        foreach (var letter in store.All<UserGiftMessage>(id))
        {
            letter.IsRead = true;
            store.Save(id, letter, letter.UserGiftMessageId);
        }
        Letters.Write(store, master, id, 1, Letters.FirstGift, now);
    }

    /// <summary>Gives the user all parts, and what helps when the robot is tired or comes to a pond.</summary>
    static void PackRobot(UserStore store, MasterData master, string id)
    {
        foreach (var kind in (int[])[Snack, FishingRules.FirstRod])
            Keep(store, id, Holdings.Consumable(master, kind));
        foreach (var type in Enum.GetValues<EquipmentType>())
        foreach (var part in master.PartsOf(type).Where(part => part.EquipmentId > 1))
            Keep(store, id, Part(master, type, part.EquipmentId));
    }

    /// <summary>ミカン knows the user already: he has clapped and sent gifts, and one medal waits for him.</summary>
    static void Befriend(UserStore store, string id, DateTime now)
    {
        Fans.AddPoints(store, id, 1, now, 6180);
        Fans.AddPoints(store, id, 1, now.AddMonths(-1), 2430);
        Fans.AddPoints(store, id, 2, now, 840);
        Medals.Add(store, id, 1, Medals.Deed.Watch, 3);
        Medals.Add(store, id, 1, Medals.Deed.Comment, 4);
        for (var performer = 1; performer <= 2; performer++)
            Keep(store, id, Fans.CommentLevel(store, id, performer, now));
    }

    /// <summary>Completes a third of the yell book, begins another, and lays some yells ready.</summary>
    static void FillYellBook(UserStore store, MasterData master, string id, DateTime now)
    {
        foreach (var gift in master.Tables.GiftItemList)
        {
            var isComplete = gift.Id % 3 == 1;
            if (gift.Id % 3 != 0)
            {
                var page = YellBook.Page(
                    gift,
                    isComplete ? 100 : 10 + gift.Id % 9 * 10,
                    isComplete ? 1 + gift.Id % 7 : 0,
                    now
                );
                // He has taken nearly all that the page's missions brought.
                foreach (var mission in page.MissionStatuses)
                    mission.IsReceived = mission.IsCleared && gift.Id % 10 != 1;
                Keep(store, id, page);
            }
            if (gift.Id % 5 == 1)
                Keep(store, id, new UserGiftItem { GiftItemId = gift.Id, Amount = 1 + gift.Id % 4 });
        }
    }

    static UserEquipmentSet Part(MasterData master, EquipmentType type, int id) =>
        new()
        {
            EquipmentType = type,
            EquipmentId = id,
            UserEquipmentId = PartId(type, id),
            Durability = master.FindPart(type, id)?.Durability ?? 0,
            Amount = 1,
        };

    static void Keep(UserStore store, string id, object record) => store.Save(id, record, UserState.IdOf(record));

    /// <summary>Somebody who has no name yet.</summary>
    public static User Visitor() =>
        new()
        {
            Id = "",
            Name = "",
            Introduction = "",
            Nickname = "",
            ProfileImageUrl = "",
            ProfileHeaderImageUrl = "",
            RankGauge = BattleRewards.GaugeAt(1),
            Birthday = new Birthday(),
        };

    public static bool IsFirst(UserStore store, string id) => store.Find<FirstUser>("")?.Id == id;

    public static UserSetting Setting() =>
        new()
        {
            IsCommunity = true,
            NotificationSetting = new UserNotificationSetting { IsAllowNotification = true },
            DifficultyLevel = DifficultyLevel.Normal,
            GyroscopeSensitivity = GyroscopeSensitivity.Middle,
            SwipeSensitivity = SwipeSensitivity.Middle,
        };

    static IEnumerable<object> Records(string id, string name, DateTime now)
    {
        var user = Visitor();
        user.Id = id;
        user.Name = name;
        user.CreatedAt = now;
        user.LastLoginAt = now;
        yield return user;
        yield return Setting();
        yield return new UserCurrentGold { Gold = 300, FreeGold = 300 };
        yield return new UserRank { Rank = 1 };
        yield return new UserParameter();
        yield return new UserLocation
        {
            Latitude = Home.Lat,
            Longitude = Home.Lng,
            UserLatitude = Home.Lat,
            UserLongitude = Home.Lng,
            PrefectureName = "東京都",
            PrefectureNameJapanese = "東京都",
            PrefectureNameEnglish = "TOKYO",
            CityName = "東京",
        };
        yield return new Stamina
        {
            Amount = FullStamina,
            RecoveryMax = FullStamina,
            Limit = FullStamina,
            RecoverIntervalSec = 60,
            ConsumptionCoef = 1,
            FullyRecoveredAt = now,
            RecoveryStartedAt = now,
            DowntimeEndAt = now.AddDays(-1),
        };
        yield return new UserKizunaPoint();
        yield return new UserMileage();
        yield return new UserSnsInfo();
        yield return new UserMapAttribute
        {
            UserMapAttributeId = id,
            UserId = id,
            NumOfWarpsRemainingToday = 3,
            IsEnabledEnemyBoostEquipment = true,
            IsEnabledSearchBoostEquipment = true,
        };
        yield return new UserMainEpisode { MainEpisodeId = FirstEpisode };
        yield return new UserItem { ItemId = CommonItem.COIN_ITEM_ID, Amount = 500 };
        yield return new UserItem { ItemId = CommonItem.MEMORY_PIECE_ID, Amount = 10 };
        foreach (var part in Parts())
            yield return part;
        yield return Robot(id);
        for (var performer = 1; performer <= Performers; performer++)
        {
            yield return new UserPellomaStatus
            {
                PellomaId = performer,
                PellomaEmotionType = PellomaEmotionType.Favorite1,
                LevelGauge = new ExpGauge { Level = 1, Next = 100 },
                UserSideEpisodeList = [],
            };
            yield return new UserCommentLevel { PellomaId = performer, Level = 1 };
        }
    }

    public static IEnumerable<UserEquipmentSet> Parts() =>
        Worn.Select(type => new UserEquipmentSet
        {
            EquipmentType = type,
            EquipmentId = 1,
            UserEquipmentId = PartId(type),
            Amount = 1,
        });

    public static UserCharacter Robot(string id) =>
        new()
        {
            UserCharacterId = id,
            UserBodyId = PartId(EquipmentType.Body),
            UserLegId = PartId(EquipmentType.Leg),
            UserAccessoryId = PartId(EquipmentType.Accessory),
            UserEyeId = PartId(EquipmentType.Eye),
            UserMouthId = PartId(EquipmentType.Mouth),
            UserBackpackId = "",
            UserPatternId = PartId(EquipmentType.Pattern),
            Colors = Colors,
            TextureType = (int)TextureType.Shiny,
        };

    public static string PartId(EquipmentType type, int id = 1) => $"{type}-{id}";

    [Serializable]
    class FirstUser
    {
        public string Id = null!;
    }
}
