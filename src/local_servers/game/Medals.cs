/*
 * Keeps a count for each user, performer and deed, and works out from it which medal steps are
 * reached, told and rewarded. Count adds to the number through Add, compares the steps before and
 * after, and notes each new one as an UntoldMedal, which News shows until Forget removes it.
 * Receive hands out a step's reward once and leaves a Received record. A step's status is not
 * stored: Of derives it each time from the count, the Received record and the table of medals.
 * IdOf ties all this together, since its number names a step in the records and is taken apart
 * again to find performer and deed.
 */
using Brevant.Net;
using LocalServers.Tables;

namespace LocalServers.Game;

/// <summary>What a user has done with a performer. Each kind of deed wins a medal in three steps: bronze, silver, gold.</summary>
static class Medals
{
    /// <summary>
    /// Rewards has one entry for each step, and each row of the medal table needs as many amounts.
    /// A change here also shifts the numbers of IdOf, under which players' records are saved.
    /// </summary>
    public const int Steps = 3;

    /// <summary>Gold for each step.</summary>
    static readonly int[] Rewards = [3, 10, 30];

    /// <summary>What the table of medals names. Players' medals are known by the order here.</summary>
    public enum Deed
    {
        Watch,
        Archive,
        Comment,
        Clap,
        Gift,
        Costume,
        Game,
        Letter,

        /// <summary>Counts down: the best place at the end of a month.</summary>
        Place,
    }

    /// <summary>
    /// Performer 4, Gift (4), step 2 gives 400 + 12 + 2 + 1 = 415. The last deed, Place (8), ends
    /// at 27, so medals stay below the 100 that separates performers; with more than 33 deeds the
    /// numbers would run into the next performer's.
    /// </summary>
    public static int IdOf(int performer, int medal, int step) => 100 * performer + Steps * medal + step + 1;

    /// <summary>What is done in a live is done with all its performers.</summary>
    public static void Count(Call call, LiveForUser live, Deed deed, int times, ResponseBase? answer = null)
    {
        foreach (var performer in live.PellomaIds)
            Count(call, performer, deed, times, answer);
    }

    /// <summary>The viewer is told at once of what he has reached. Without an answer to tell it with, or when he leaves before he can read it, he hears of it when he is back.</summary>
    public static void Count(Call call, int performer, Deed deed, int times, ResponseBase? answer = null)
    {
        // Must be taken before Add, because Of reads the stored count. One call can lift several
        // steps at once, and each gets its own record and card. A step already received keeps its
        // status and is not told again.
        var before = Of(call, call.UserId, performer, deed);
        Add(call.Server.Store, call.UserId, performer, deed, times);
        var after = Of(call, call.UserId, performer, deed);
        foreach (
            var step in after.AchievementDetails.Where((step, i) => step.Status > before.AchievementDetails[i].Status)
        )
        {
            // Saved even when the answer tells it, so that News can still show it if the viewer
            // leaves before the card; Forget clears it later.
            call.Save(
                new UntoldMedal { Id = step.Id, At = answer is null ? null : LiveRewards.NextCard(call) },
                $"{step.Id}"
            );
            if (answer is not null)
                LiveRewards.Tell(
                    answer,
                    new InLiveNotification
                    {
                        IconType = InLiveNotificationIconType.Achievement,
                        Title =
                            $"{call.Server.Master.Performers.First(one => one.PellomaId == performer).ShortName}のメダルをとりました",
                        Description = after.Title,
                        AchievementData = With(after, step),
                    }
                );
        }
    }

    /// <summary>When the cards come that tell of medals.</summary>
    public static IEnumerable<DateTime> Cards(Call call) =>
        call.All<UntoldMedal>().Select(told => told.At).OfType<DateTime>();

    /// <summary>
    /// The predicate also gets null, for medals that no answer has told, and must decide about
    /// those too.
    /// </summary>
    public static void Forget(Call call, Predicate<DateTime?> isTold)
    {
        foreach (var told in call.All<UntoldMedal>().Where(told => isTold(told.At)))
            call.Server.Store.Remove<UntoldMedal>(call.UserId, $"{told.Id}");
    }

    /// <summary>What he has won and not been told.</summary>
    public static LiveReward[] News(Call call) =>
        [
            .. call.All<UntoldMedal>()
                .Select(untold =>
                {
                    // Undoes IdOf: 415 / 100 is performer 4, and (15 - 1) / 3 is deed 4. Without
                    // the - 1 the third step would fall to the next deed.
                    var (performer, medal) = (untold.Id / 100, (untold.Id % 100 - 1) / Steps);
                    var data = Of(call, call.UserId, performer, (Deed)medal);
                    return new LiveReward
                    {
                        Type = InLiveNotificationIconType.Achievement,
                        PellomaId = (short)performer,
                        AchievementData = With(data, data.AchievementDetails.First(step => step.Id == untold.Id)),
                    };
                }),
        ];

    /// <summary>
    /// Makes a new medal with this step alone, so a card shows just what was reached and the full
    /// medal stays as it was.
    /// </summary>
    static AchievementData With(AchievementData medal, AchievementDetail step) =>
        new()
        {
            Title = medal.Title,
            ThumbnailId = medal.ThumbnailId,
            AchievementDetails = [step],
        };

    /// <summary>
    /// Place keeps the smallest number instead of a sum, and 0 means no place yet: after 5, 8 and 2
    /// the count is 5, 5 and 2. Other deeds add up.
    /// </summary>
    public static void Add(UserStore store, string user, int performer, Deed deed, int times)
    {
        // The key holds the deed's name, while IdOf uses its number. TimesOf must build the same
        // key, and a renamed deed would lose its counts.
        var key = $"{performer}/{deed}";
        var done = store.Find<Done>(user, key) ?? new Done();
        done.Count =
            deed != Deed.Place ? done.Count + times
            : done.Count == 0 ? times
            : Math.Min(done.Count, times);
        store.Save(user, done, key);
    }

    /// <summary>
    /// A place is enough when it is no worse than needed; the check for 0 keeps those who never had
    /// one from winning every step.
    /// </summary>
    static bool IsEnough(Deed deed, int done, int needed) =>
        deed == Deed.Place ? done > 0 && done <= needed : done >= needed;

    /// <summary>How often the one who asks has done it.</summary>
    public static int TimesOf(Call call, int performer, Deed deed) => TimesOf(call, call.UserId, performer, deed);

    static int TimesOf(Call call, string user, int performer, Deed deed) =>
        call.Server.Store.Find<Done>(user, $"{performer}/{deed}")?.Count ?? 0;

    public static AchievementData[] All(Call call, string user, int performer) =>
        [.. Enum.GetValues<Deed>().Select(deed => Of(call, user, performer, deed))];

    /// <summary>
    /// Builds all medals of the performer that the id points to; an id that belongs to no step
    /// gives null.
    /// </summary>
    static AchievementDetail? Find(Call call, int id) =>
        All(call, call.UserId, id / 100)
            .SelectMany(medal => medal.AchievementDetails)
            .FirstOrDefault(step => step.Id == id);

    /// <summary>
    /// Refuses an unknown id, a step not reached and one already received alike, since only
    /// NotReceive passes.
    /// </summary>
    public static AchievementDetail Receive(Call call, int id)
    {
        if (Find(call, id) is not { Status: CommonMissionStatus.NotReceive } step)
            throw new Refusal(ErrorType.Notification, "このごほうびは、受けとれません。");
        // This record is what makes Of report the step as Received, so a later call is refused.
        call.Save(new Received { Id = id }, id.ToString());
        call.Hand(step.Reward, "メダルの、ごほうびです。");
        // The step was built before the record was saved, so its status is set by hand for the
        // answer.
        step.Status = CommonMissionStatus.Received;
        return step;
    }

    /// <summary>Steps that are reached and whose reward nobody has taken.</summary>
    public static int Waiting(Call call) =>
        (
            from performer in call.Master.Performers
            from deed in Enum.GetValues<Deed>()
            let done = TimesOf(call, performer.PellomaId, deed)
            where done > 0
            from step in Enumerable.Range(0, Steps)
            where IsEnough(deed, done, call.Master.Medals[(int)deed].Amounts[step])
            select IdOf(performer.PellomaId, (int)deed, step)
        ).Count(id => call.Find<Received>(id.ToString()) is null);

    static AchievementData Of(Call call, string user, int performer, Deed deed)
    {
        // The row is found by the deed's number, so the table must follow the order of the enum.
        var (name, descriptions, amounts) = call.Master.Medals[(int)deed];
        var done = TimesOf(call, user, performer, deed);
        return new AchievementData
        {
            Title = name,
            ThumbnailId = (int)deed + 1,
            AchievementDetails = [.. amounts.Select((_, step) => Detail(step))],
        };

        AchievementDetail Detail(int step)
        {
            // Progress stops at what the step needs: 12 done of 10 shows 10. A place has no such
            // progress; it shows the place itself, or -1 while there is none. A Received record
            // outweighs the count.
            var id = IdOf(performer, (int)deed, step);
            bool isPlace = deed == Deed.Place,
                isEnough = IsEnough(deed, done, amounts[step]);
            return new AchievementDetail
            {
                Id = id,
                Type = isPlace ? CommonMissionType.MonthlyRanking1 + step : default,
                Title = descriptions[step],
                Rarity = step + 1,
                RequiredAmount = amounts[step],
                DisplayRequiredAmount = amounts[step],
                ProgressAmount = isPlace ? 0 : Math.Min(done, amounts[step]),
                DisplayProgressAmount =
                    !isPlace ? Math.Min(done, amounts[step])
                    : done == 0 ? -1
                    : done,
                Status =
                    call.Server.Store.Find<Received>(user, id.ToString()) is not null ? CommonMissionStatus.Received
                    : isEnough ? CommonMissionStatus.NotReceive
                    : CommonMissionStatus.NotClear,
                Reward = ItemNames.Gold(Rewards[step]),
            };
        }
    }

    [Serializable]
    class Done
    {
        /// <summary>
        /// The sum of what was done, or for Place the best place so far.
        /// </summary>
        public int Count;
    }

    [Serializable]
    class UntoldMedal
    {
        public int Id;

        /// <summary>When its card comes; null when no answer has told it.</summary>
        public DateTime? At;
    }

    /// <summary>
    /// That the record exists is what counts; its key is the step's id.
    /// </summary>
    [Serializable]
    class Received
    {
        public int Id;
    }
}
