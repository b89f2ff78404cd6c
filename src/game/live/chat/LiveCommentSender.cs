/*
 * Builds a chat entry from the current user's data, sends its text as a request, and dispatches
 * the entry locally once the request has succeeded. The entry's ID also goes out as MessageId, so
 * the local entry and the sent message share it.
 */
using Brevant.Net;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Sends the player's comments, and shows each at once among the others.</summary>
public sealed class LiveCommentSender(IDispatcher dispatcher, LiveInfo liveInfo)
{
    /// <summary>
    /// Read once, when the sender is made. Null leaves the comments without a plate.
    /// </summary>
    readonly UserRankingPlate? m_RankingPlate = liveInfo.DataSet?.RankingPlate;

    public void RequestSendComment(string message, Action? onSuccess)
    {
        // Without user data, or with an empty message, nothing is sent and onSuccess isn't called.
        if (!UserManager.IsValid() || UserManager.I.UserDataSet is not { } data || message == "")
            return;
        var user = UserManager.I.UserData;
        var chat = new ChatData
        {
            ID = MathUtility.GenerateHash(user.Id),
            UserID = user.Id,
            Name = user.Name,
            Message = message,
            Level = data.GetCommentLevel(liveInfo.LiveData.GetPellomaId())?.Level ?? 1,
            RankingPlatePath = "",
            RankingPlateColor = "",
        };
        chat.SetRankingPlate(m_RankingPlate);
        var api = new LiveSendMessageApi
        {
            Param =
            {
                LiveId = liveInfo.LiveData.GetLiveId(),
                Message = message,
                MessageId = chat.ID,
            },
        };
        // Attached before the request starts, so that its answer finds the handler in place.
        api.OnSuccess += _ =>
        {
            dispatcher.Dispatch(ChatTrack.RecieveEvent.OnSend, chat);
            onSuccess?.Invoke();
        };
        NetworkManager.I.Request(api, isBlockUI: false);
    }
}
