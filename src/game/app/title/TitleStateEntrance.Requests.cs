/*
 * Builds the chain of futures that starts the game up. StartRequest fetches the provision, hands
 * it to SetupManagers, then asks for the server time and last for the title data, whose response
 * is the result of the whole chain. Each Concat begins its step when the one before has succeeded,
 * and Expand flattens the nested future. SetupManagers also fills m_responseProvision, from which
 * the rest of the class judges whether the game can start.
 */
using System.Globalization;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.Net;

namespace Brevant;

/// <summary>What the game asks and loads before it can start.</summary>
public partial class TitleStateEntrance
{
    /// <summary>Sends all start requests in order, up to the first failure. With `ignoreTimeout` a time-out is a failure, else the player is asked to try again.</summary>
    IFuture<GameTitleResponse> StartRequest(bool ignoreTimeout) =>
        RequestProvision(ignoreTimeout)
            .Concat(provision => SetupManagers(provision, !ignoreTimeout))
            .Expand()
            .Concat(_ => RequestTimeManager())
            .Expand()
            .Concat(_ => RequestGameTitle(ignoreTimeout))
            .Expand();

    /// <summary>
    /// Also sent alone by the title's periodic check, which then leaves the managers as they are.
    /// </summary>
    static IFuture<GameProvisionResponse> RequestProvision(bool ignoreTimeout) =>
        Request(new GameProvisionApi(), ignoreTimeout);

    static IFuture<GameTitleResponse> RequestGameTitle(bool ignoreTimeout) =>
        Request(new GameTitleApi(), ignoreTimeout);

    /// <summary>
    /// Turns the callbacks of an API context into one future. Success, an ignored time-out, a
    /// continuable error and a refusal complete it; a time-out the player doesn't retry goes to
    /// Reboot and leaves it open.
    /// </summary>
    static IFuture<TRes> Request<TReq, TRes>(Api<TReq, TRes> api, bool ignoreTimeout)
        where TReq : class, new()
        where TRes : class
    {
        var future = new Future<TRes>();
        var context = api.ToApiContext();
        context.IgnoreTimeout = ignoreTimeout;
        context.OnSuccess += future.Success;
        context.OnIgnoreTimeout += response => future.Fail(new TimeoutException($"{api.Path}: no answer"));
        context.OnTimeoutNotRetry += Reboot;
        context.OnContinuableError += error => future.Fail(new InvalidOperationException(error.Message));
        context.OnEmergencyNotification += () => future.Fail(new InvalidOperationException($"{api.Path}: refused"));
        // Sent last, when all handlers and the time-out mode are in place.
        context.Send();
        return future;
    }

    IFuture<bool> SetupManagers(GameProvisionResponse provision, bool isWaitClose)
    {
        // Kept before anything is loaded, so that ChangeTitleUI can show the right notice even if
        // a later step fails.
        m_responseProvision = provision;
        m_LatestUpdateCanStartTime = Clock.RealTime;
        MasterDataManager.I.SetupFixedData(
            provision.FixedDataVersion,
            provision.FixedDataPlatformType,
            provision.FixedDataSummaries
        );
        NetworkManager.I.SetFixedDataVersion(provision.FixedDataVersion.ToString(CultureInfo.InvariantCulture));
        NetworkManager.I.SetManifestHash(provision.Hash);
        // The order matters: the loads follow the initialized resources, and the update question
        // needs the messages and the UI that LoadFutures prepares.
        return ResourceManager
            .I.Initialize(provision.Hash)
            .Concat(_ => FutureHelper.Combine(LoadFutures()))
            .Expand()
            .Concat(_ => CheckShowRecommendVersionUpdateMessage(provision, isWaitClose))
            .Expand();
    }

    /// <summary>
    /// An iterator, so each load starts when Combine reaches it and not at the call.
    /// </summary>
    IEnumerable<IFuture> LoadFutures()
    {
        // The game goes on without the common sounds if they can't be loaded.
        var sounds = new Future();
        SoundManager.I.LoadCommonSe().ObserveComplete(sounds.Success);
        yield return sounds;
        yield return SafeCoroutine.Start(Owner, MessageDataManager.I.LoadMessageData()).ToFuture();
        yield return SafeCoroutine.Start(Owner, UIManager.I.Setup()).ToFuture();
    }

    static IFuture<bool> CheckShowRecommendVersionUpdateMessage(GameProvisionResponse provision, bool isWaitClose)
    {
        if (!provision.RecommendVersionUpdate)
            return FutureHelper.Successed;
        var answer = UIManager.I.OpenSystemConform(
            "",
            MessageDataManager.I.GetMessage(MessageId.CommonData.AppUpdateConfirmMsg)
        );
        answer.ObserveSuccess(yes =>
        {
            if (yes)
                UrlUtil.DoAction("openStore:");
        });
        // Yes and no both become true, so declining the update doesn't stop the start. The quiet
        // first try passes false and goes on while the dialog is still open.
        return isWaitClose ? answer.Concat(_ => true) : FutureHelper.Successed;
    }

    static IFuture<bool> RequestTimeManager()
    {
        // Completed by the callback alone, so the title request waits for the server's time.
        var future = new Future<bool>();
        TimeManager.I.RequestServerTime(() => future.Success(true));
        return future;
    }
}
