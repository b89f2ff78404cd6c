/*
 * Turns a won battle into rewards and fills the answer for the client. Pay goes through the
 * enemies once, moves each gift's page on in YellBook, and gathers items and experience; only then
 * are the items summed and given, and Learn raises the user's rank. Offer and Pay both take the
 * speed bonus from PiecesForSpeed, so what is offered matches what is paid. Learn and GaugeAt both
 * climb with Rise, so a gauge has the same limits whichever way its level was reached.
 */
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>What a victory brings: pieces of gifts, coins, marbles and experience.</summary>
static class BattleRewards
{
    /// <summary>The marbles by the sparks out of which they fall.</summary>
    public static readonly int[] Marbles =
    [
        CommonItem.REDSPARK_ITEM_ID,
        CommonItem.BLUESPARK_ITEM_ID,
        CommonItem.GREENSPARK_ITEM_ID,
    ];

    /// <summary>
    /// Coins and experience are counted for each point, which is one spark, or three on a BOSS.
    /// QuickShare divides the percentage to get the extra for speed; BossShare multiplies.
    /// </summary>
    const int CoinsForPoint = 15,
        ExpForPoint = 12,
        QuickShare = 2,
        BossShare = 3;

    /// <summary>Percent of a gift for one enemy, by its rarity; what the story or a quest waits for is whole after two.</summary>
    static int Percent(GiftItem gift, bool isWanted) =>
        isWanted
            ? 50
            : gift.Rarity switch
            {
                1 => 25,
                2 => 16,
                3 => 10,
                _ => 5,
            };

    /// <summary>Offers pieces of memory on top for whoever is quick with gifts that are whole already.</summary>
    public static BattleBonus[] Offer(Call call, Enemy[] enemies)
    {
        var pieces = enemies
            .Where(enemy => IsWhole(call, enemy.GiftItemId))
            .Sum(enemy => PiecesForSpeed(GiftOf(call, enemy)));
        return pieces == 0 ? [] : [new BattleBonus { Sloutly = BattleBonusType.Speed, Itather = pieces }];
    }

    /// <summary>
    /// A gift without a page counts as not whole.
    /// </summary>
    static bool IsWhole(Call call, int gift) => YellBook.PageOf(call, gift) is { IsRegistered: true };

    /// <summary>
    /// The gift must be in the master data, as callers read its rarity and id without a check.
    /// </summary>
    static GiftItem GiftOf(Call call, Enemy enemy) => call.Master.FindGift(enemy.GiftItemId)!;

    static int PiecesForSpeed(GiftItem gift) => gift.Rarity;

    public static void Pay(Call call, RunningBattle battle, BattleEndRequestParts end, BattleResultResponse answer)
    {
        var isQuick = end.Bonuses.Any(bonus => bonus.Sloutly == BattleBonusType.Speed);
        if (isQuick)
            GameRecords.Count(call, record => record.TotalSpeedClear++);
        var isGiant = Giants.IsGiant(battle.Id);
        var progress = new List<ProgressRateInfo>();
        var items = new List<CommonItem>();
        var extra = new List<CommonItem>();
        var cleared = new List<Quest>();
        var exp = 0;
        foreach (var enemy in battle.Enemies)
        {
            var gift = GiftOf(call, enemy);
            // A BOSS with 3 sparks makes 9 points: 135 coins and 108 experience before any
            // campaign. If its gift has rarity 2 and nothing waits for it, it brings 16 * 3 = 48
            // percent, and 24 more for speed. The half is a whole number, so 25 percent adds 12.
            int share = enemy.BehaviorType == EnemyBehaviorType.Boss ? BossShare : 1,
                points = enemy.SparkIds.Length * share,
                percent = isGiant || Opponents.IsOnlyBoss(call, gift)
                    ? 100
                    : Percent(gift, Opponents.IsAwaited(call, gift)) * share;
            // Asked before CountDefeat, which may make the gift whole. Asked afterwards, the
            // victory that completes a gift would bring memory pieces and its completion would go
            // unreported.
            var wasWhole = IsWhole(call, gift.Id);
            var info = YellBook.CountDefeat(call, gift, percent, isQuick ? percent / QuickShare : 0);
            progress.Add(info);
            // Only the first part is boosted by a campaign; the speed bonus is added as offered. A
            // quick victory over a BOSS with a whole gift of rarity 3 brings 9 + 3 = 12 pieces
            // when no campaign runs.
            if (wasWhole)
                extra.Add(
                    Thing(
                        CommonItem.MEMORY_PIECE_ID,
                        Campaigns.Boost(call, BoostType.MemorialPiece, gift.Rarity * share)
                            + (isQuick ? PiecesForSpeed(gift) : 0)
                    )
                );
            else if (!isGiant && info.CurrentProgressRate >= UserGiftItemBook.FULL_PERCENT_VALUE)
                cleared.AddRange(Deeds.Report(call, Deed.CompleteGift, $"{gift.Id}").Cleared);
            items.Add(Thing(CommonItem.COIN_ITEM_ID, Campaigns.Boost(call, BoostType.Coin, CoinsForPoint * points)));
            // Sparks are numbered from 1, the marbles from 0. Each spark drops its own marble,
            // three from a BOSS before the boost.
            items.AddRange(
                enemy.SparkIds.Select(spark => Thing(Marbles[spark - 1], Campaigns.Boost(call, BoostType.Spark, share)))
            );
            exp += Campaigns.Boost(call, BoostType.Exp, ExpForPoint * points);
        }
        answer.TotalDropItems = Give(call, items);
        answer.BonusDropItems = Give(call, extra);
        answer.ProgressRateInfoList = [.. progress];
        Learn(call, exp, answer);
        answer.ClearedQuests = [.. cleared];
    }

    static CommonItem Thing(int id, int amount) => CommonItem.Of(CommonItemType.Item, id, amount);

    /// <summary>Gives each kind once. What finds no room is left behind.</summary>
    static CommonItem[] Give(Call call, List<CommonItem> items)
    {
        // Groups by id alone and makes each sum a plain Item, so items of another type must not be
        // passed in.
        CommonItem[] sums =
        [
            .. items.GroupBy(item => item.Id).Select(kind => Thing(kind.Key, kind.Sum(item => item.Amount))),
        ];
        // The amount becomes what call.Give returns, so the client is shown what was really
        // received, and kinds that brought nothing are dropped below.
        foreach (var item in sums)
            item.Amount = call.Give(item);
        return Array.FindAll(sums, item => item.Amount > 0);
    }

    static void Learn(Call call, int exp, BattleResultResponse answer)
    {
        var user = call.User;
        var before = user.RankGauge;
        // A new gauge, because the answer shows the old one beside it; changing the old one would
        // make both the same.
        var after = new ExpGauge
        {
            Level = before.Level,
            Exp = before.Exp + exp,
            Prev = before.Prev,
            Next = before.Next,
        };
        // One victory may bring several levels. From level 1 with 160 experience, the limit of 50
        // and then that of 150 are passed, which ends at level 3 with Next 300.
        while (after.Exp >= after.Next)
            Rise(after);
        user.RankGauge = after;
        call.Change(user);
        answer.LevelUp = new LevelUp
        {
            Before = before,
            After = after,
            InnerExps = [],
        };
        // Set before the early return, so the client gets empty lists rather than null when no
        // level was gained.
        answer.RankUpRewards = [];
        answer.RankUpParameters = [];
        if (after.Level == before.Level)
            return;
        answer.RankUpParameters = RobotSkills.Rise(call, after.Level - before.Level);
        var stamina = Walk.Recover(call);
        Walk.Fill(stamina);
        call.Change(stamina);
        // 100 coins for each level gained, so two at once bring 200. Give leaves the list empty
        // when there is no room for them.
        answer.RankUpRewards = Give(call, [Thing(CommonItem.COIN_ITEM_ID, 100 * (after.Level - before.Level))]);
    }

    static void Rise(ExpGauge gauge)
    {
        // The level goes up first, since NeededFor must be asked for the new level. Prev and Next
        // are totals since the start, not amounts within a level.
        gauge.Level++;
        gauge.Prev = gauge.Next;
        gauge.Next += NeededFor(gauge.Level);
    }

    /// <summary>The gauge of whoever has come to this level just now.</summary>
    public static ExpGauge GaugeAt(int level)
    {
        // Prev starts at 0. Level 3 gives Prev 150, Next 300 and Exp 150; anything below 1 gives
        // the gauge of level 1.
        var gauge = new ExpGauge { Level = 1, Next = NeededFor(1) };
        while (gauge.Level < level)
            Rise(gauge);
        gauge.Exp = gauge.Prev;
        return gauge;
    }

    /// <summary>Experience of some five victories, on low levels and high ones: enemies bring more to those who are stronger.</summary>
    public static int NeededFor(int level) => 50 * level;
}

/// <summary>What the client says of a battle's end, wherever it was fought.</summary>
sealed record BattleEndRequestParts(BattleBonus[] Bonuses, BattleEndLog? Log);
