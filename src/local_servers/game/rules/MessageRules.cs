using System.Globalization;
using Brevant.Net;

namespace LocalServers.Game;

/// Words from the town for some days of the year, which greet the player once each.
static class MessageRules
{
    public static void AddTo(Rules rules) =>
        rules.Add<UserReadCommonDialogRequest, UserReadCommonDialogResponse>(
            (call, request, _) =>
            {
                foreach (var id in request.CommonDialogIds)
                    call.Save(new ReadMessage { At = call.Now }, id);
            }
        );

    /// Words that wait for the player; none while he is still learning to walk.
    public static CommonDialog[] Waiting(Call call) =>
        call.User.IsEndDividedTutorial(DividedTutorialFlag.ClearEpisodeChapter1)
            ? [.. call.Master.Messages.Where(row => IsNew(call, row)).Select(row => row.Read<CommonDialog>())]
            : [];

    static bool IsNew(Call call, Tables.CsvRow row)
    {
        var begins = DateTime.ParseExact($"{call.Now.Year}-{row["day"]}", "yyyy-MM-dd", CultureInfo.InvariantCulture);
        return call.Now >= begins
            && call.Now < begins.AddDays(row.Number("days"))
            && !(call.Find<ReadMessage>(row["Id"])?.At >= begins);
    }

    [Serializable]
    class ReadMessage
    {
        public DateTime At;
    }
}
