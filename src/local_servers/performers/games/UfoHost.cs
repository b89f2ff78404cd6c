using Brevant.Live.Service;
using Brevant.Net;

namespace LocalServers.Performers;

/// <summary>Saucers that hide animals change places, each wave faster; at last there are two to be found.</summary>
sealed class UfoHost(GamePlan plan) : GameHost(plan)
{
    const int Practice = 0;
    const float ShowSec = 2.5f,
        AnswerLimitSec = 6;

    /// <summary>The number of the wave, the count-in and the end of the time; how long the result shows.</summary>
    const float EffectSeconds = 9,
        ResultSeconds = 6;

    /// <summary>The waves, practice first; later ones are as the last.</summary>
    static readonly Wave[] Waves = [new(3, 1, 1, 1), new(6, .7f, 1.08f, 1), new(8, .6f, 1.1f, 1), new(8, .6f, 1.1f, 2)];

    public override LiveGameType Type => LiveGameType.UFO;
    public override string Title => "UFOをさがせ";

    /// <summary>A right answer has all that are looked for, and no others, in whatever order they were chosen.</summary>
    public override GameVerdict Judge(int round, string answer)
    {
        var wave = Deal(round);
        var right = new UFOQuest(wave.Target, wave.InitialPlacement, wave.Shuffle).TargetsAtEnd;
        return round == Practice ? new GameVerdict(IsRight() ? LiveGameResultStatus.Win : LiveGameResultStatus.Lose, 0)
            : answer == "" ? GameVerdict.None
            : IsRight() ? GameVerdict.Win
            : GameVerdict.Lose;

        bool IsRight() => answer.Split('-').Order().SequenceEqual(right.Select(place => $"{place + 1}").Order());
    }

    protected override void Write(GameScript script) =>
        script.PlayRounds<UfoStatus>(
            Info,
            round =>
            {
                script.Tell(() => Info(UfoStatus.WaitOnePlay, round));
                script.Say("Ready", "wide", leastBars: 2);
                script.Tell(() => Info(UfoStatus.UserPlay, round));
                script.Wait(
                    ShowTable.BarsFor(WaveOf(round).MoveSeconds + ShowSec + AnswerLimitSec + EffectSeconds),
                    "Think"
                );
                script.Mood("GameWin GameLose");
                script.Tell(() => Info(UfoStatus.ResultOnePlay, round));
                script.Wait(ShowTable.BarsFor(ResultSeconds), "After");
            },
            first: Practice
        );

    static Wave WaveOf(int round) => Waves[Math.Min(round, Waves.Length - 1)];

    UfoServiceInfo Info(UfoStatus status, int round) =>
        new()
        {
            Status = status,
            Round = round,
            Param = Deal(round),
        };

    /// <summary>All that are looked for are of one kind, since the player sees a picture of one.</summary>
    UfoGameParam Deal(int round)
    {
        var (lot, wave) = (Plan.Lot(round), WaveOf(round));
        UfoInnerType[] animals = [UfoInnerType.Chicken, UfoInnerType.Cow, UfoInnerType.Pig];
        lot.Shuffle(animals);
        var places = new UfoInnerType[UFOService.UFO_COUNT];
        Array.Fill(places, animals[0], 0, wave.Targets);
        (places[^1], places[^2]) = (animals[1], animals[2]);
        lot.Shuffle(places);
        return new UfoGameParam
        {
            RoundSettingID = round,
            IsTutorial = round == Practice,
            ShowSec = ShowSec,
            AnswerLimitSec = AnswerLimitSec,
            BaseMoveSec = wave.FirstSeconds,
            Acceleration = wave.Acceleration,
            Target = string.Join(',', Enumerable.Repeat((int)animals[0], wave.Targets)),
            InitialPlacement = string.Join(',', places.Cast<int>()),
            Shuffle = string.Join(',', Enumerable.Range(0, wave.Swaps).Select(_ => Swap(lot))),
        };
    }

    static string Swap(Random lot)
    {
        var (one, other) = (lot.Next(UFOService.UFO_COUNT), lot.Next(1, UFOService.UFO_COUNT));
        return $"{one} {(one + other) % UFOService.UFO_COUNT}";
    }

    readonly record struct Wave(int Swaps, float FirstSeconds, float Acceleration, int Targets)
    {
        public float MoveSeconds
        {
            get
            {
                var (first, factor) = (FirstSeconds, 1 / Acceleration);
                return Enumerable.Range(0, Swaps).Sum(swap => first * MathF.Pow(factor, swap));
            }
        }
    }
}
