using Brevant.Net;
using Country;
using LocalServers.Tables;

namespace LocalServers.Game;

/// <summary>Who it is that stands somewhere: which gift it once was, and how it fights.</summary>
static class Opponents
{
    const int MostPoints = 3,
        MostLevel = 99,
        TurningRarity = 4,
        CommonRarity = 2;

    /// <summary>Up to this level each enemy needs a single hit, and takes its time.</summary>
    const int BeginnersLevel = 2;
    const float BeginnersShare = .5f,
        FirstShare = .3f;

    /// <summary>Pressure points of a BOSS. There are as many as the user's rank between these two, so that newcomers have time left.</summary>
    const int FewestBossPoints = 3,
        MostBossPoints = 5;

    /// <summary>Share of the enemies nearby that are what the story asks for; for beginners all are.</summary>
    const double StoryShare = .6;

    /// <summary>Share of the others that open quests ask for.</summary>
    const double QuestShare = .5;

    /// <summary>Share of the rest that are gifts which the user doesn't have whole yet.</summary>
    const double OpenShare = .85;

    /// <summary>Share of those that are the one gift of which least is missing, so that the next whole one doesn't take weeks.</summary>
    const double BegunShare = .4;

    /// <summary>A place has the same enemy whenever it is asked for.</summary>
    public static Enemy Of(Call call, SpawnLocation location)
    {
        var dice = new Dice(
            Chance.Bits((int)(location.Latitude * 1e6), (int)(location.Longitude * 1e6), (int)location.SpawnRarity)
        );
        return DayAfter.Is(location.UniqueId)
            ? OfKind(call, Story.Part(call).Enemy, ref dice)
            : Make(call, Choose(call, location.SpawnRarity, ref dice), location.SpawnRarity, ref dice);
    }

    static bool IsBeginner(Call call) => call.User.RankGauge.Level < BeginnersLevel;

    /// <summary>Rainbow enemies are gifts of the prefecture, gold ones rare gifts.</summary>
    static GiftItem Choose(Call call, SpawnRarity rarity, ref Dice dice)
    {
        var gifts = Known(call);
        var wanted = Story.Part(call).Episode.GiftItemIdsForSpawnEnemies ?? [];
        if (rarity != SpawnRarity.Rainbow)
        {
            if (IsBeginner(call) || dice.Next() < StoryShare)
                if (gifts.FirstOrDefault(gift => wanted.Contains(gift.Id)) is { } asked)
                    return asked;
            GiftItem[][] ofQuests =
            [
                .. Quests.Open(call).Select(rule => MeantBy(call, rule, gifts)).Where(meant => meant.Length > 0),
            ];
            if (ofQuests.Length > 0 && dice.Next() < QuestShare)
            {
                var some = ofQuests[dice.Next(ofQuests.Length)];
                return some[dice.Next(some.Length)];
            }
        }
        var home = call.Find<UserLocation>()!.PrefectureNameJapanese;
        GiftItem[] ofHere = [.. gifts.Where(gift => gift.AreaNameJapanese == home)];
        if (rarity == SpawnRarity.Rainbow && ofHere.Length > 0)
            return ofHere[dice.Next(ofHere.Length)];
        var isRare = rarity is SpawnRarity.Gold or SpawnRarity.Rainbow;
        GiftItem[] others =
        [
            .. gifts.Where(gift => gift.AreaNameJapanese == "" && gift.Rarity > CommonRarity == isRare),
        ];
        GiftItem[] open = [.. others.Where(gift => YellBook.PageOf(call, gift.Id) is not { IsRegistered: true })];
        if (open.Length > 0 && dice.Next() < OpenShare)
            others =
                open.MaxBy(gift => Progress(call, gift)) is { } begun
                && Progress(call, begun) > 0
                && dice.Next() < BegunShare
                    ? [begun]
                    : open;
        return others[dice.Next(others.Length)];
    }

    /// <summary>Whether the story or a quest waits until this gift is whole.</summary>
    public static bool IsAwaited(Call call, GiftItem gift) =>
        Story.Part(call).Episode.GiftItemIdsForSpawnEnemies?.Contains(gift.Id) == true
        || Quests
            .Open(call)
            .Any(rule => rule.Deed == Deed.CompleteGift && MeantBy(call, rule, Known(call)).Contains(gift));

    /// <summary>Whether all gifts that can be found anywhere in the streets are whole.</summary>
    public static bool AreAllWhole(Call call) => !Unfinished(call, Known(call)).Any();

    /// <summary>First the gift of which least is missing. Those of a prefecture don't count.</summary>
    static IEnumerable<GiftItem> Unfinished(Call call, GiftItem[] gifts) =>
        gifts
            .Where(gift => gift.AreaNameJapanese == "")
            .Where(gift => YellBook.PageOf(call, gift.Id) is not { IsRegistered: true })
            .OrderByDescending(gift => Progress(call, gift));

    static double Progress(Call call, GiftItem gift) => YellBook.PageOf(call, gift.Id)?.ProgressRate ?? 0;

    /// <summary>What an open quest asks for. Where any gift will do, it is the one of which least is missing.</summary>
    static GiftItem[] MeantBy(Call call, QuestRule rule, GiftItem[] gifts) =>
        rule switch
        {
            { Deed: Deed.Defeat or Deed.QuickDefeat } => Array.FindAll(gifts, gift =>
                call.Master.KindOf(gift.Id).Name == rule.Of
            ),
            { Deed: Deed.CompleteGift, GiantGift: null, Of: "" } when Quests.IsHere(call, rule) =>
            [
                .. Unfinished(call, gifts).Take(1),
            ],
            { Deed: Deed.CompleteGift, GiantGift: null } => Array.FindAll(gifts, gift => $"{gift.Id}" == rule.Of),
            _ => [],
        };

    /// <summary>The gifts that the story has met or asks for now, and doesn't look for in the water.</summary>
    static GiftItem[] Known(Call call)
    {
        string[] unknown = [.. Story.StillUnknown(call)];
        var asked = Story.Part(call).Episode is { IsClearCompleteGiftItem: true } part
            ? part.GiftItemIdsForSpawnEnemies
            : [];
        var sunken = Sunken(call);
        return
        [
            .. call.Master.Tables.GiftItemList.Where(gift =>
                gift != sunken
                && (
                    asked.Contains(gift.Id)
                    || IsOfHere(call, gift)
                        && !IsOnlyBoss(call, gift)
                        && !unknown.Contains(call.Master.KindOf(gift.Id).Name)
                )
            ),
        ];
    }

    /// <summary>False for a gift of another prefecture.</summary>
    static bool IsOfHere(Call call, GiftItem gift) =>
        gift.AreaNameJapanese == "" || gift.AreaNameJapanese == call.Find<UserLocation>()!.PrefectureNameJapanese;

    /// <summary>Nobody in the streets is this gift.</summary>
    public static bool IsOnlyBoss(Call call, GiftItem gift) =>
        call.Master.KindOf(gift.Id).Pattern.EyeType >= EnemyEyeType.Boss1;

    /// <summary>The gift that is a dungeon's giant. Larger ones find no room between the walls.</summary>
    public static int GiantIndoors(Call call, ref Dice dice)
    {
        GiftItem[] gifts =
        [
            .. Known(call).Where(gift => gift.ObjectSize is GiftItemObjectSize.Small or GiftItemObjectSize.ExtraSmall),
        ];
        return gifts[dice.Next(gifts.Length)].Id;
    }

    static Enemy Make(Call call, GiftItem gift, SpawnRarity rarity, ref Dice dice)
    {
        var kind = call.Master.KindOf(gift.Id).Pattern;
        var nimble = Nimbleness(rarity) * Nimbleness(call.Find<UserSetting>()?.DifficultyLevel);
        var isForBeginners = IsBeginner(call);
        if (isForBeginners)
            nimble *= BeginnersShare;
        var sparks = new int[isForBeginners ? 1 : Points(gift, rarity)];
        for (var i = 0; i < sparks.Length; i++)
            sparks[i] = 1 + dice.Next(BattleRewards.Marbles.Length);
        return new Enemy
        {
            EnemyId = gift.Id,
            Name = gift.Name,
            GiftItemId = gift.Id,
            Level = Math.Clamp(call.User.RankGauge.Level + (int)(10 * (nimble - 1)) + dice.Next(3), 1, MostLevel),
            EyeType = kind.EyeType,
            EyeTypeLabel = kind.EyeTypeLabel,
            BehaviorType = EnemyBehaviorType.Normal,
            EnemyCategory = gift.AreaNameJapanese == "" ? EnemyCategory.Normal : EnemyCategory.Local,
            SpeedClearTime = kind.SpeedClearTime,
            AnimSpeed = kind.AnimSpeed * nimble,
            AnimRotateSpeed = kind.AnimRotateSpeed * nimble,
            AnimReverseProp = kind.AnimReverseProp,
            AnimMotionScale = 1,
            EnemyRotAnimSpeed = gift.Rarity >= TurningRarity ? 0.5f : 0,
            SparkIds = sparks,
            NewFlag = YellBook.PageOf(call, gift.Id) is not ({ KillEnemyCount: > 0 } or { IsRegistered: true }),
        };
    }

    public static bool IsRare(Call call, Enemy enemy) => call.Master.FindGift(enemy.GiftItemId)?.Rarity > CommonRarity;

    /// <summary>How quick enemies are at the difficulty that the user has chosen.</summary>
    static float Nimbleness(DifficultyLevel? level) =>
        level switch
        {
            DifficultyLevel.Easy => .75f,
            DifficultyLevel.Hard => 1.2f,
            DifficultyLevel.Expert => 1.45f,
            _ => 1,
        };

    static float Nimbleness(SpawnRarity rarity) =>
        rarity switch
        {
            SpawnRarity.Green => 1.1f,
            SpawnRarity.Silver => 1.25f,
            SpawnRarity.Gold => 1.4f,
            SpawnRarity.Rainbow => 1.3f,
            _ => 1,
        };

    static int Points(GiftItem gift, SpawnRarity rarity)
    {
        var size = gift.ObjectSize switch
        {
            GiftItemObjectSize.Small or GiftItemObjectSize.ExtraSmall => 1,
            GiftItemObjectSize.Medium => 2,
            _ => 3,
        };
        return Math.Min(rarity == SpawnRarity.None ? size : size + 1, MostPoints);
    }

    /// <summary>One of this kind, whatever gift it once was; another one where no gift becomes such an enemy.</summary>
    public static Enemy OfKind(Call call, string kind, ref Dice dice)
    {
        GiftItem[] gifts =
        [
            .. call.Master.Tables.GiftItemList.Where(gift =>
                call.Master.KindOf(gift.Id).Name == kind && IsOfHere(call, gift)
            ),
        ];
        var gift = gifts.Length > 0 ? gifts[dice.Next(gifts.Length)] : Choose(call, SpawnRarity.None, ref dice);
        return Make(call, gift, SpawnRarity.None, ref dice);
    }

    /// <summary>The gift that the story looks for in the water; null when it looks elsewhere.</summary>
    static GiftItem? Sunken(Call call) =>
        Story.Part(call).Episode
            is { ClearConditionType: ClearConditionType.CompleteGiftItemByFishing, TargetId: var wanted }
            ? call.Master.FindGift(wanted)
            : null;

    /// <summary>The enemy that has swallowed the gift for which the story looks in the water.</summary>
    public static Enemy? InWater(Call call, ref Dice dice) =>
        Sunken(call) is { } gift ? Make(call, gift, SpawnRarity.None, ref dice) : null;

    /// <summary>Who waits at the end of a part of the story.</summary>
    public static Enemy Boss(Call call, StoryPart part) =>
        part.Episode.GiftItemIdsForSpawnEnemies is [var wanted, ..]
            ? Boss(call, call.Master.FindGift(wanted)!)
            : Boss(call, part.Enemy, default);

    /// <summary>Whom a new user meets before he has a name: the bouquet's petal in a worried top.</summary>
    public static Enemy First(Call call)
    {
        var gifts = call.Master.Tables.GiftItemList;
        var gift = Array.Find(gifts, gift => gift.Id == Story.Bouquet) ?? gifts[0];
        var kind = call.Master.KindOf(gift.Id).Pattern;
        return new Enemy
        {
            EnemyId = gift.Id,
            Name = gift.Name,
            GiftItemId = gift.Id,
            Level = 1,
            EyeType = kind.EyeType,
            EyeTypeLabel = kind.EyeTypeLabel,
            SpeedClearTime = kind.SpeedClearTime,
            AnimSpeed = kind.AnimSpeed * FirstShare,
            AnimRotateSpeed = kind.AnimRotateSpeed * FirstShare,
            AnimReverseProp = kind.AnimReverseProp,
            AnimMotionScale = 1,
            SparkIds = [1, 2],
        };
    }

    /// <summary>A BOSS of this kind, or any rare one, as the dice fall.</summary>
    public static Enemy Boss(Call call, string kind, Dice dice)
    {
        var ofKind = call.Master.Tables.GiftItemList.Where(gift => call.Master.KindOf(gift.Id).Name == kind);
        return Boss(
            call,
            ofKind.MaxBy(gift => gift.ObjectSize == GiftItemObjectSize.Large)
                ?? Choose(call, SpawnRarity.Gold, ref dice)
        );
    }

    public static Enemy Any(Call call, ref Dice dice) =>
        Make(call, Choose(call, SpawnRarity.None, ref dice), SpawnRarity.None, ref dice);

    /// <summary>One of several who come one after another: a few hits are enough for each.</summary>
    public static Enemy InRow(Enemy enemy, int hits = 1)
    {
        enemy.SparkIds = enemy.SparkIds[..Math.Min(hits, enemy.SparkIds.Length)];
        return enemy;
    }

    /// <summary>A gift that has waited so long that it strikes back.</summary>
    public static Enemy Boss(Call call, GiftItem gift)
    {
        var dice = new Dice((uint)gift.Id);
        var boss = Make(call, gift, SpawnRarity.Silver, ref dice);
        boss.BehaviorType = EnemyBehaviorType.Boss;
        boss.SpeedClearTime = call
            .Master.EnemyKinds.First(kind => kind.Pattern.EyeType == EnemyEyeType.Boss1)
            .Pattern.SpeedClearTime;
        int[] sparks = [1, 2, 3, 1, 2];
        boss.SparkIds = sparks[..Math.Clamp(call.User.RankGauge.Level, FewestBossPoints, MostBossPoints)];
        boss.FirstAttackSeconds = 3;
        boss.AttackInterval = IsBeginner(call) ? 14 : 9;
        boss.ChargeInterval = 3.5f;
        boss.ChargingMoveSpeed = 1;
        boss.BossEnemyRotAnimSpeed = IsBeginner(call) ? BeginnersShare : 1;
        return boss;
    }
}
