using Brevant;
using Brevant.Live;
using Tests.Game.App;
using Tests.Game.Maps;

namespace Tests.Game;

/// Whatever somebody does who never tires, there is always a way on.
/// He plays for some minutes with the same dice. With the variable TIRELESS="KIND SEED MINUTES" he plays on with others: KIND is `new` for who begins with the opening, `known` for ひなた.
/// What he did and met stands in `tireless-KIND-SEED.txt` in the folder for temporary files.
[Collection("engine")]
public class TirelessTests
{
    public static TheoryData<string, int, double> Games
    {
        get
        {
            if (System.Environment.GetEnvironmentVariable("TIRELESS")?.Split(' ') is [var kind, var seed, var minutes])
                return new() { { kind, int.Parse(seed), double.Parse(minutes) } };
            return new() { { "new", 1, 5 }, { "known", 1, 5 } };
        }
    }

    [Theory]
    [MemberData(nameof(Games))]
    public void There_is_always_a_way_on(string kind, int seed, double minutes)
    {
        using var diary = new Diary($"{kind}-{seed}");
        using var player = new Player(isNew: kind == "new") { WaitingFrame = 1f / 30 };
        if (kind == "new")
            Opening.Pass(player);
        else
            player.PassTitle();

        new Tireless(player, new Random(seed), diary).Play(minutes * 60);

        diary.Write("ends");
        Assert.Empty(diary.Faults);
    }
}
