/*
 * Opens the dialog for linking a VR device directly on the UI stack and types an empty, a wrong
 * and a valid code into it. The constructor enters the room first, as the stack and the requests
 * need a running game.
 */
using Brevant;
using Brevant.Net;

namespace Tests.Game.App.Accounts;

/// <summary>Dialogs that the menus open.</summary>
public sealed class SettingDialogTests : PlayedTests
{
    public SettingDialogTests() => player.EnterRoom();

    [Fact]
    public void A_vr_device_is_linked_by_the_code_that_it_shows()
    {
        var code = "";
        var stacker = OutGameUIManager.I.UIStacker;
        // The test plays the device too: it requests the code itself, and the code must have
        // arrived before the table below is built from it.
        NetworkManager.I.Request(new VrCreateCodeApi { OnSuccess = response => code = response.VrAuthCode.LinkCode });
        player.WaitFor(() => code != "", "the device's code");
        stacker.Push<UILinkVRDeviceToAccountDialog>(
            UILinkVRDeviceToAccountDialog.AssetPath,
            new UILinkVRDeviceToAccountParam { OnBack = () => stacker.Pop() }
        );
        player.WaitFor<UILinkVRDeviceToAccountDialog>();

        foreach (
            var (typed, answer) in ((string, string)[])
                [("", "リンクコードを入れてください"), ("000", "見つかりませんでした"), (code, "VRとつながりました")]
        )
        {
            player.Type(SceneObject.FindAny<TextInput>()!, typed);
            player.Tap(
                SceneObject
                    .FindAll<Button>()
                    .First(button => button.Object.GetAllInChildren<Text>().Any(text => text.Value == "つなげる"))
            );
            player.WaitFor(() => player.Sees(answer), answer);
            // Even the success is told above the open dialog; it goes only after the last "OK".
            Assert.NotNull(SceneObject.FindAny<UILinkVRDeviceToAccountDialog>());
            player.Tap("OK");
        }
        player.WaitFor(() => SceneObject.FindAny<UILinkVRDeviceToAccountDialog>() is null, "the end of the dialog");
    }
}
