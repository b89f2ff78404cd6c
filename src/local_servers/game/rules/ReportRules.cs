/*
 * Appends what clients send to two text files on the server, errors.txt for errors and
 * contacts.txt for messages to support. Errors come singly or in batches, and the answer to a
 * batch tells the client how to pace the next one. A message about data migration from a user who
 * isn't a visitor also gets an answer at once: AnswerWithMigration makes a number and password and
 * saves them as a news item of that user.
 */
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>What the client reports: its errors, and what a user writes to support.</summary>
static class ReportRules
{
    /// <summary>
    /// Pacing for the client, sent back with each batch: the seconds until the next request and the
    /// most errors it may hold.
    /// </summary>
    const int ErrorSeconds = 30,
        ErrorsAtOnce = 50;

    public static void AddTo(Rules rules)
    {
        rules.AddOpen<ClientErrorRegisterRequest, ClientErrorRegisterResponse>(
            (call, request, _) =>
                call.Server.Write(
                    "errors.txt",
                    $"{request.OccurredAt:u} {request.Tag} {request.Message}\n{request.Trace}\n"
                )
        );
        rules.AddOpen<ClientErrorRegisterMultipleRequest, ClientErrorRegisterMultipleResponse>(
            (call, request, answer) =>
            {
                // A missing list counts as empty; the client still gets its pacing.
                foreach (var error in request.ClientErrorInfos ?? [])
                    call.Server.Write(
                        "errors.txt",
                        $"{error.OccurredAt:u} {error.Tag} {error.Message}\n{error.Trace}\n"
                    );
                answer.NextRequestIntervalSeconds = ErrorSeconds;
                answer.NextMaxNumOfErrors = ErrorsAtOnce;
            }
        );
        // The choices come straight from the enums, so a new ContactType or ContactCategory
        // appears in the form under its name in the code.
        rules.AddOpen<ContactFormRequest, ContactFormResponse>(
            (_, _, answer) =>
                answer.ContactFormInfo = new()
                {
                    ContactTypeInfos =
                    [
                        .. Enum.GetValues<ContactType>()
                            .Select(type => new ContactTypeInfo
                            {
                                ContactType = type,
                                ContactTypeName = type.ToString(),
                            }),
                    ],
                    ContactCategories = Enum.GetNames<ContactCategory>(),
                    ApplicationTypes = [],
                }
        );
        rules.Add<ContactSendBetaRequest, ContactSendBetaResponse>((call, request, _) => Keep(call, request));
        rules.AddOpen<ContactSendRequest, ContactSendResponse>(
            (call, request, answer) =>
            {
                // Thrown before anything is written, so a request without a form leaves no trace
                // in contacts.txt.
                var form = request.SendContactForm
                    ?? throw new Refusal(ErrorType.Notification, "お問い合わせの中身がありません。");
                call.Server.Write("contacts.txt", $"{call.Now:u} {form.ContactType}\n{string.Concat(Written(form))}");
                // The message is written for visitors too, but a migration number belongs to an
                // account, which a visitor doesn't have.
                if (form.ContactType == ContactType.DataMigration && !call.IsVisitor)
                    AnswerWithMigration(call);
            }
        );
    }

    /// <summary>Writes a tester's report for the makers. Its picture stays on the server.</summary>
    static void Keep(Call call, ContactSendBetaRequest report)
    {
        // The picture is stored first, because the report names its address. Without one the text
        // is empty, and the report gets no extra line.
        var picture = string.IsNullOrEmpty(report.Base64File)
            ? ""
            : Pictures.AddressOf(Pictures.Keep(call, report.Base64File), call.Server.Address) + "\n";
        call.Server.Write(
            "contacts.txt",
            $"{call.Now:u} {report.EmployeeNumber}\n{report.DateAndTime}, {report.Frequency}, {report.Latitude} {report.Longitude}\n{report.Description}\n{picture}"
        );
    }

    /// <summary>Answers a message to support at once: a personal news item has the number with which the user can move his account.</summary>
    static void AnswerWithMigration(Call call)
    {
        var (number, password) = call.Server.Accounts.NewMigration(call.User.Id);
        // The id counts on from 1000 by the news the user already has: with two items kept, the
        // next is 1002. The number is shown as twelve digits in groups of four, so 42 becomes 0000
        // 0000 0042.
        var news = new ImportantNews
        {
            Id = 1000 + call.All<ImportantNews>().Count,
            Title = "引き継ぎ番号",
            Contents =
            [
                new NewsContent { Type = NewsContentType.Header, Text = "引き継ぎ番号" },
                new NewsContent
                {
                    Type = NewsContentType.Text,
                    Text = $"番号：{number:0000 0000 0000}\n合い言葉：{password}",
                },
                new NewsContent
                {
                    Type = NewsContentType.Text,
                    Text =
                        "あたらしい機械のタイトルで「データ復旧」から「引き継ぎ番号」をえらび、この二つを入れてください。一度だけ使えます。",
                },
                .. Luggage(call),
            ],
            UpdatedAt = call.Now,
            CreatedAt = call.Now,
        };
        // The id is also the key, so a second request for a number adds an item beside the first.
        call.Save(news, news.Id.ToString());
    }

    /// <summary>For users whose servers run with their game: tells them that its folder has to be moved too.</summary>
    static NewsContent[] Luggage(Call call) =>
        call.Server.FolderOf(call.User.Id) is { } folder
            ?
            [
                new NewsContent { Type = NewsContentType.Header, Text = "フォルダーもいっしょに" },
                new NewsContent
                {
                    Type = NewsContentType.Text,
                    Text =
                        $"記録は、この機械のフォルダーの中です。ゲームを閉じてから、まるごと、あたらしい機械へ写してください。\n{folder}",
                },
                new NewsContent
                {
                    Type = NewsContentType.Text,
                    Text = "写す場所は、あたらしい機械のタイトルで「データ復旧」をひらくと出てきます。",
                },
            ]
            : [];

    /// <summary>
    /// Goes through the form's kinds of content in the order of the enum's values and drops the
    /// empty ones. Each text left ends with a line break, so the caller can join them without a
    /// separator.
    /// </summary>
    static IEnumerable<string> Written(SendContactForm form) =>
        Enum.GetValues<SendContactForm.ContentsType>()
            .Select(form.GetContentText)
            .Where(text => text != "")
            .Select(text => text + "\n");
}
