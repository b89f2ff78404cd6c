using Brevant.DesktopPhone;
using Brevant.Net;

namespace Brevant;

/// <summary>The game as a program starts it: make the engine with these options, tell where the server is, and begin.</summary>
public static class GameProgram
{
    const int LayerCount = 32;

    /// <summary>A download takes a few frames however small it is, so many have to run side by side.</summary>
    const int NearDownloads = 40;

    /// <summary>The screens are drawn for a phone held upright; wider ones only get more margin.</summary>
    const float WidestShape = 5f / 8;

    public static EngineOptions Options(string dataFolder, string contentFolder, EngineMode mode = EngineMode.Window) =>
        new()
        {
            Title = "Brevant",
            Icon = "Pictures/window.svg",
            DataFolder = dataFolder,
            ContentFolder = contentFolder,
            Mode = mode,
            WidestShape = WidestShape,
            Layers = [.. Enumerable.Range(0, LayerCount).Select(layer => Enum.GetName((Layer)layer) ?? "")],
        };

    /// <summary>The folder that holds the player's record and all else that this game stores. Null when others keep the record, or nobody does.</summary>
    public static string? RecordFolder { get; set; }

    /// <summary>Testers play, who can report what went wrong.</summary>
    public static bool IsTested { get; set; }

    /// <summary>Uses the servers behind one address. The previous ones aren't notified of logins any more.</summary>
    public static void UseServer(string address)
    {
        UserAuth.Changed = null;
        ServerSetting.ApiBaseUrl = address;
        ServerSetting.FixedDataBaseUrl = address;
        ServerSetting.AssetBaseUrl = address + "/vq/assets/";
        ServerSetting.ImageBaseUrl = address + "/vq/";
    }

    /// <summary>Call it when all files come from the player's own machine: he isn't asked about downloads, and they needn't spare the line.</summary>
    public static void FetchFromHere()
    {
        PreDownloader.QuietBytes = long.MaxValue;
        Quorix.FileDownload.FileDownloaderConfig.UsualConcurrency = NearDownloads;
    }

    /// <summary>Selects an account. A data folder keeps the tokens and the progress of all who play with it; its own player has the empty name.</summary>
    public static void UseAccount(string name)
    {
        AppCryptoPrefs.Account = name;
        AppCryptoPrefs.Initialize();
        UserAuth.Changed = null;
    }

    /// <summary>Lets an account without data here take over what the folder stored under another name, if the token there is his.</summary>
    public static void TakeOver(string former, Func<string, bool> isHis)
    {
        if (UserAuth.Stored != "")
            return;
        var own = AppCryptoPrefs.Account;
        AppCryptoPrefs.Account = former;
        var token = UserAuth.Stored;
        AppCryptoPrefs.Account = own;
        if (token != "" && isHis(token))
            AppCryptoPrefs.MoveFrom(former);
    }

    /// <summary>
    /// Signs in with the token that `renew` returns for the stored one. Both are empty for a new user.
    /// `renew` is also called with each token that a later login or registration brings.
    /// </summary>
    public static void SignIn(Func<string, string> renew)
    {
        UserAuth.Changed = token => renew(token);
        AppCryptoPrefs.Initialize();
        var token = renew(UserAuth.Stored);
        if (token == UserAuth.Stored)
            return;
        if (token == "")
        {
            ForgetUser();
            return;
        }
        AppCryptoPrefs.SetString(PrefsKey.AuthToken, token);
        AppCryptoPrefs.Save();
    }

    /// <summary>Forgets the user: the next start is that of a new one.</summary>
    public static void ForgetUser()
    {
        AppCryptoPrefs.DeleteOwn();
        AppCryptoPrefs.Save();
    }

    /// <summary>Creates only what all scenes share, for a program without scenes.</summary>
    public static void BeginWithoutScenes()
    {
        PhoneClasses.Register();
        CommonObjects.Create();
    }

    /// <summary>Call it before the program ends: the game runs on until the servers know what the player did last.</summary>
    public static void TakeLeave(EngineHost engine)
    {
        const int frameMilliseconds = 10;
        if (AppGameSceneManager.Instance is not { } scenes)
            return;
        for (var leave = scenes.Run(scenes.TellRest()); leave.IsRunning; Thread.Sleep(frameMilliseconds))
            engine.Step(frameMilliseconds / 1000f);
    }

    public static void Begin()
    {
        PhoneClasses.Register();
        EngineScene.Load(SceneConstants.Directory + "Main");
    }
}
