/*
 * Checks that ImageBundleHelper fills an Image from a served bundle. The world serves the files
 * and the manifest is loaded before the helper asks for a picture; the test then steps frames
 * until the loaded callback has counted up.
 */
using Brevant;
using Brevant.Net;
using Tests.Game.Assets;

namespace Tests.Game.App.Ui;

[Collection("engine")]
public sealed class ImageBundleHelperTests : IDisposable
{
    const string Drawing = """<svg xmlns="http://www.w3.org/2000/svg" width="40" height="20" viewBox="0 0 40 20"/>""";

    readonly AssetWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_picture_shows_once_it_is_there_and_replaces_the_last_one()
    {
        world.Write("Items/Ball.svg", Drawing).Write("Items/Rod.svg", Drawing).Serve();
        new SceneObject("resources").Add<ResourceManager>();
        AppAssetBundleLoader.Initialize(ServerSetting.AssetBaseUrl, null);
        world.Finish(AppAssetBundleLoader.LoadManifest(world.ManifestHash));
        var helper = new SceneObject("image", withBox: true);
        helper.Add<Canvas>();
        var image = helper.Add<Image>();
        var size = image.Box.Size;
        var loader = helper.Add<ImageBundleHelper>();
        var loaded = 0;
        loader.SetOnLoadedAction(() => loaded++);
        Assert.False(image.Enabled);

        loader.Load("Items/Ball");
        // Asked for before a frame has passed since Ball: Rod wins, and the callback runs once for
        // both, even after ten more frames.
        loader.Load("Items/Rod");
        world.Until(() => loaded > 0);
        Assert.True(image.Enabled);
        Assert.Equal("Rod", image.Sprite!.AssetName);
        // The 40 by 20 drawing must not resize the box.
        Assert.Equal(size, image.Box.Size);
        world.Step(10);
        Assert.Equal(1, loaded);
        // No step follows, so loading the same picture again must call back at once.
        loader.Load("Items/Rod");
        Assert.Equal(2, loaded);
    }
}
