/*
 * Starts the sign-in client on a bare engine with an empty LINE channel id in the settings, and
 * checks that LINE alone is reported as unusable.
 */
using Brevant;
using Brevant.DesktopPhone;
using Tests.Engine;

namespace Tests.Game.App.Accounts;

[Collection("engine")]
public sealed class SignInServiceTests
{
    public sealed class Runner : Component;

    [Fact]
    public void A_service_without_its_id_leaves_the_others_usable()
    {
        using var engine = new BareEngine();
        PhoneClasses.Register();
        File.WriteAllText(Path.Combine(engine.DataFolder, "settings.json"), """{ "LineChannelId": "" }""");
        Settings.Open(engine.DataFolder);
        var client = new AppJovClient();
        var setup = new SceneObject("runner").Add<Runner>().Run(client.Initialize());
        // Initialize runs over several frames on the runner, so the flags are read after it has
        // ended.
        engine.StepUntil(() => !setup.IsRunning);

        Assert.Equal(
            (false, true, true, true),
            (client.Line.CanUse, client.Facebook.CanUse, client.Twitter.CanUse, client.CanUseSiwa)
        );
    }
}
