using Brevant.Live.Service;
using Brevant.Net;

namespace LocalServers.Performers;

/// <summary>The ladder lottery. Some branches are there from the start; the performer turns beans into more until time is up, so nobody knows the way before.</summary>
sealed class AmidaHost(GamePlan plan) : GameHost(plan)
{
    const int ChoiceBars = 11,
        ResultBars = 6,
        RoundBars = ChoiceBars + 1 + ResultBars,
        Lines = 4,
        Gaps = 3,
        FixedBranches = 7,
        FirstStart = 2 * AmidaUI.BRANCH_MAX_COUNT,
        FirstGoal = FirstStart + Lines,
        MoveInterval = 100;
    const float RemainTime = 20;

    /// <summary>Milliseconds after the beginning of a round in which she touches beans.</summary>
    const int FirstTouch = 5000,
        LastTouch = 21000;

    static readonly int[] Points = [0, 20, 50, 100];

    public override LiveGameType Type => LiveGameType.Amida;
    public override string Title => "豆のはしご";

    public override IReadOnlyList<object> RoundSettings =>
        [.. Rounds.Select(round => new LiveGameAmidaRoundSetting { RoundSettingId = round })];

    /// <summary>A round: the branches that stay, when which bean changes, and what the goals bring.</summary>
    sealed record Ladder(byte[] Fixed, (int At, int Bean)[] Touches, int[] Goals)
    {
        public bool[] At(int time)
        {
            var branches = new bool[AmidaUI.BRANCH_MAX_COUNT];
            foreach (var (_, bean) in Touches.Where(touch => touch.At <= time))
                branches[bean] = !branches[bean];
            return branches;
        }

        public bool Has(int branch, int time) => Fixed.Contains((byte)branch) || At(time)[branch];

        /// <summary>The places that one passes from a start; the last is the goal.</summary>
        public List<int> Trace(int start)
        {
            var beans = At(int.MaxValue);
            List<int> way = [FirstStart + start];
            var line = start;
            // Branches of the middle gap lie half a step lower, so none meet.
            foreach (
                var branch in Enumerable
                    .Range(0, AmidaUI.BRANCH_MAX_COUNT)
                    .Where(branch => beans[branch] || Fixed.Contains((byte)branch))
                    .OrderBy(branch => branch / Gaps * 2 + branch % Gaps % 2)
            )
            {
                var left = branch % Gaps;
                if (line != left && line != left + 1)
                    continue;
                var other = branch + AmidaUI.BRANCH_MAX_COUNT;
                way.AddRange(line == left ? [branch, other] : [other, branch]);
                line = line == left ? left + 1 : left;
            }
            return [.. way, FirstGoal + line];
        }
    }

    Ladder Build(int round)
    {
        var lot = Plan.Lot(round);
        byte[] branches = [.. Enumerable.Range(0, AmidaUI.BRANCH_MAX_COUNT).Select(i => (byte)i)];
        lot.Shuffle(branches);
        var beans = branches[FixedBranches..];
        List<(int, int)> touches = [];
        for (var time = FirstTouch; time < LastTouch; time += lot.Next(1500, 3500))
            touches.Add((time, beans[lot.Next(beans.Length)]));
        int[] goals = [.. Points];
        lot.Shuffle(goals);
        return new Ladder(branches[..FixedBranches], [.. touches], goals);
    }

    public override GameVerdict Judge(int round, string answer)
    {
        if (!int.TryParse(answer, out var start) || start is < 0 or >= Lines)
            return GameVerdict.None;
        var ladder = Build(round);
        var points = ladder.Goals[ladder.Trace(start)[^1] - FirstGoal];
        return new GameVerdict(points > 0 ? LiveGameResultStatus.Win : LiveGameResultStatus.Lose, points);
    }

    /// <summary>The ladder on the stage, behind her: its middle, how far its stalks stand apart, and its branches above one another. Whoever looks from the hall has the stage's right on his left.</summary>
    static readonly Vector3 StagePlace = new(0, 0, -.9f);
    const float StalkGap = .5f,
        TopBranch = 1.5f,
        BranchGap = .3f,
        MiddleLower = .15f;

    protected override void Write(GameScript script)
    {
        script.Place("AmidaTree", StagePlace);
        PlayRounds(script);
    }

    /// <summary>Each branch grows where the viewers see it on their screens too.</summary>
    void Grow(GameScript script, Ladder ladder, int begin)
    {
        for (var branch = 0; branch < AmidaUI.BRANCH_MAX_COUNT; branch++)
        {
            var own = branch;
            var (row, gap) = (branch / Gaps, branch % Gaps);
            var place =
                StagePlace
                + new Vector3((.5f - gap) * StalkGap, TopBranch - row * BranchGap - gap % 2 * MiddleLower, 0);
            script.Move(
                "AmidaBranch",
                RoundBars * ShowTable.TalkBar,
                (track, tick, time) =>
                {
                    if (tick % MoveInterval == 0)
                        track.Record(StageThing.Standing(place, ladder.Has(own, time - begin) ? 1 : 0), tick);
                },
                own
            );
        }
    }

    void PlayRounds(GameScript script) => script.PlayRounds<AmidaStatus>(Info, round =>
        {
            var (ladder, begin) = (Build(round), script.Time);
            Grow(script, ladder, begin);
            script.Record(
                (track, tick, time) =>
                {
                    if (tick % MoveInterval == 0)
                        track.Record(
                            new Quorix.Pelloma.Media.BranchIndexMediaData { BranchActiveID = ladder.At(time - begin) },
                            tick
                        );
                }
            );
            script.Tell(() => Info(AmidaStatus.UserChoice, round));
            script.Wait(ChoiceBars, "Touch");
            script.Tell(() => Info(AmidaStatus.HostChoice, round));
            script.Play(1, "wide", 0, "ready: しめきり！");
            script.Mood("GameWin GameLose");
            script.Tell(() => Info(AmidaStatus.Result, round));
            script.Wait(ResultBars, "After");
        });

    AmidaServiceInfo Info(AmidaStatus status, int round)
    {
        var ladder = Build(round);
        return new AmidaServiceInfo
        {
            Status = status,
            Round = round,
            RoundSettingID = round,
            RemainTime = RemainTime,
            SelectedID = ladder.Fixed,
            Addpoints = ladder.Goals,
            DefaultScoreArrayID = [],
            IndexScoreArrayID = [],
            TracedListID = [.. Enumerable.Range(0, Lines).Select(ladder.Trace)],
        };
    }
}
