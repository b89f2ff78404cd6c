/*
 * Creates the hat on a bare head instead of a performer's, takes its one RandomAnim for the
 * feather, and waits until that is turned between 5 and 20 to the side.
 */
using Brevant;

namespace Tests.Game.Live;

public sealed class OrnamentTests() : PlayedTests(part: 12)
{
    const int MarchingHat = 16;

    [Fact]
    public void The_feather_of_the_marching_hat_sways()
    {
        player.EnterRoom();
        var making = AvatarOrnament.Create(MarchingHat, new SceneObject("Head").Transform);
        player.WaitFor(() => making.Completed, "the hat");
        var feather = making.Value!.GetAllInChildren<RandomAnim>().Single().Transform;
        Assert.NotEmpty(feather.Object.GetAllInChildren<MeshRenderer>());
        player.WaitFor(() => feather.LocalAngles.Z is > 5 and < 20, "a move to the side");
        player.AssertNoErrors();
    }
}
