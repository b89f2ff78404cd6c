namespace Tests.Game;

/// <summary>
/// Whatever somebody does who never tires, there is always a way on.
/// He plays for some minutes with the same dice. With the variable TIRELESS="PART SEED MINUTES" he plays on with others, as somebody who has come to this part of the story; with 0 he is ひなた.
/// What he did and met stands in `tireless-PART-SEED.txt` in the folder for temporary files.
/// </summary>
[Collection("engine")]
public class TirelessTests
{
    public static TheoryData<int, int, double> Games =>
        Environment.GetEnvironmentVariable("TIRELESS")?.Split(' ') is [var part, var seed, var minutes]
            ? new() { { int.Parse(part), int.Parse(seed), double.Parse(minutes) } }
            : new() { { 1, 1, 2 }, { 0, 1, 2 } };

    [Theory]
    [MemberData(nameof(Games))]
    public void There_is_always_a_way_on(int part, int seed, double minutes)
    {
        using var diary = new Diary($"{part}-{seed}");
        using var player = new Player(part: part) { WaitingFrame = 1f / 30 };

        new Tireless(player, new Random(seed), diary).Play(minutes * 60);

        diary.Write("ends");
        Assert.Empty(diary.Faults);
    }
}
