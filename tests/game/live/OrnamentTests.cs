using Brevant;

namespace Tests.Game.Live;

[Collection("engine")]
public sealed class OrnamentTests : IDisposable
{
    const int MarchingHat = 16;

    readonly Player player = new(part: 12);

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

    public void Dispose() => player.Dispose();
}
