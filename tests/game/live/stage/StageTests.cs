using Tests.Engine;

namespace Tests.Game.Live.Stage;

[Collection("engine")]
public class StageTests
{
    [Theory]
    [InlineData(7, new[] { 7 })]
    [InlineData(42, new[] { 14, 22 })]
    [InlineData(10, new[] { 11, 20 })]
    [InlineData(-1, new int[0])]
    public void A_number_shows_its_digits(int flag, int[] shown)
    {
        using var engine = new BareEngine();
        var number = new SceneObject("number").Add<PellomaTrackFlagNumberActive>();
        var digits = Enumerable.Range(0, 30).Select(i => new SceneObject($"{i}")).ToList();
        Member.Find(number.GetType(), "m_FlagSet").Write(number, digits);
        number.OnReceive(99);
        number.OnReceive(flag);
        Assert.Equal(shown, Enumerable.Range(0, 30).Where(i => digits[i].ActiveSelf));
    }
}
