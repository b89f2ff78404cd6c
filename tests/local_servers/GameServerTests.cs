/*
 * Runs the game server on a real port and talks to it as the game does, with plain HTTP where
 * headers or raw bytes matter. Each test has its own folder, which outlives the server: Restart
 * stops the server and starts another on the same data, with the same token in a new client. What
 * a test finds after that was therefore saved. Most tests send a request and check the answer, or
 * null together with the status and the error when the server refuses.
 */
using System.Diagnostics;
using System.Net;
using System.Security.Cryptography;
using Brevant.Net;
using LocalServers;
using LocalServers.Game;
using Quorix.Net;

namespace Tests.LocalServers;

public sealed class GameServerTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    ServerHost host = null!;
    ServerClient game = null!;

    /// <summary>
    /// Nobody is registered yet; tests that need a user do that themselves, so that requests
    /// without one can be tested too.
    /// </summary>
    public GameServerTests() => Start();

    void Start()
    {
        host = TestServers.Start(
            new ServerSettings
            {
                DataFolder = folder,
                PlayersFolder = folder,
                MakesContent = false,
            }
        );
        // At the first start there is no client yet and the token is empty. Later the token of the
        // client before is taken over, so the player stays signed in across a restart.
        game = new ServerClient(host.Url) { Token = game?.Token ?? "" };
    }

    void Restart()
    {
        Stop();
        Start();
    }

    void Stop()
    {
        game.Dispose();
        host.Dispose();
    }

    /// <summary>
    /// The server has to be stopped before the folder that it writes to can go.
    /// </summary>
    public void Dispose()
    {
        Stop();
        Directory.Delete(folder, true);
    }

    /// <summary>Each request is sent once with something in every field, and once empty.</summary>
    [Fact]
    public void Every_endpoint_answers_over_a_real_connection()
    {
        game.Register();
        var answered = 0;
        foreach (var type in Game.Net.EndpointTests.Endpoints)
        {
            // The types of request and answer differ for each endpoint and are known at run time
            // alone, hence dynamic. The answer's type follows from the name: UserTopApi without
            // its last three letters leads to UserTopResponse.
            dynamic api = Activator.CreateInstance(type)!;
            Type request = api.Param.GetType(),
                response = type.Assembly.GetType($"Brevant.Net.{type.Name[..^3]}Response")!;
            // The empty request is sent if the filled one is refused, as made-up values often
            // break a rule of the game.
            object? answer = game.Send(api, api.Method, api.Path, Sample.Of(request), response)
                ?? game.Send(api, api.Method, api.Path, api.Param, response);
            // Rules may refuse both, in words for the player; nothing else may go wrong.
            Assert.True(
                answer is not null || game.Status == HttpStatusCode.UnprocessableEntity,
                $"{api.Path}: {game.Status} {game.Error?.Message}"
            );
            if (answer is null)
                continue;
            answered++;
            // An array without entries must arrive as an empty one, not as null.
            foreach (var field in response.GetFields().Where(field => field.FieldType.IsArray))
                Assert.True(field.GetValue(answer) is not null, $"{api.Path} lacks {field.Name}");
        }
        // Most of them have something to say.
        Assert.True(answered > Game.Net.EndpointTests.Endpoints.Length * 3 / 4, $"{answered} answered");
    }

    [Fact]
    public void A_query_arrives_as_it_was_sent()
    {
        foreach (
            var type in Game.Net.EndpointTests.Endpoints.Select(type =>
                type.Assembly.GetType($"Brevant.Net.{type.Name[..^3]}Request")!
            )
        )
        {
            object sent;
            string query;
            try
            {
                // Types that can't be written as a query throw here and are passed over.
                query = QueryBuilder.Build(sent = Sample.Of(type));
            }
            catch (FormatException)
            {
                continue; // has a date, which only travels in a body
            }
            // Pairs are split before they are unescaped, so an escaped & or = inside a value
            // doesn't cut it in two.
            var pairs = query
                .Split('&', StringSplitOptions.RemoveEmptyEntries)
                .Select(pair => pair.Split('='))
                .Select(pair => KeyValuePair.Create(Uri.UnescapeDataString(pair[0]), Uri.UnescapeDataString(pair[1])));
            // Compares the serialized bytes, since two objects with equal fields are not equal by
            // themselves.
            Assert.Equal(
                ServerClient.Formatter.Serialize(type, sent),
                ServerClient.Formatter.Serialize(type, QueryRecord.Read(type, pairs))
            );
        }
    }

    [Fact]
    public async Task Every_master_table_is_what_its_digest_says()
    {
        var provision = game.Send(new GameProvisionApi())!;
        // Each type is listed once and in the order of the enum.
        Assert.Equal(Enum.GetValues<FixedDataType>(), provision.FixedDataSummaries.Select(summary => summary.Type));
        using var http = new HttpClient();
        foreach (var summary in provision.FixedDataSummaries)
        {
            var query = QueryBuilder.Build(
                new FixedDataLoadRequest
                {
                    RequestFixedDataType = summary.Type,
                    FixedDataVersion = provision.FixedDataVersion,
                }
            );
            // The digest belongs to the body as it is sent, so the bytes are fetched without the
            // game's client, which would hand over a finished object.
            var body = await http.GetByteArrayAsync($"{host.Url}/api/fixed-data/load?{query}");
            Assert.Equal(summary.Hash, Convert.ToHexStringLower(SHA256.HashData(body)));
            Assert.NotNull(ServerClient.Formatter.Deserialize<FixedDataLoadResponse>(body)!.FixedDataList);
        }
    }

    [Fact]
    public void A_user_outlives_a_restart_and_two_games_have_two_users()
    {
        var first = game.Register("ミカ");
        // A second client without a token stands for another game on another device.
        using var other = new ServerClient(host.Url);
        var second = other.Register("ルカ");
        Assert.NotEqual(first.Id, second.Id);
        game.Send(
            new ProfileChangeProfileApi
            {
                Param =
                {
                    Name = "ミカコ",
                    Nickname = "ミカ",
                    Introduction = "",
                    BirthMonth = 2,
                    BirthDay = 29,
                },
            }
        );
        game.Send(new UserSettingUpdateCallRejectionApi { Param = { IsRejectCall = true } });
        Restart();
        var top = game.Send(new UserTopApi())!;
        Assert.True(top.LoginDataSet.UserSetting.IsRejectCall, "performers call him again");
        // 29 February is accepted because a birthday has no year.
        Assert.Equal(
            ("ミカコ", "ミカ", 29),
            (top.LoginDataSet.User.Name, top.LoginDataSet.User.Nickname, top.LoginDataSet.User.Birthday.BirthDay)
        );
        // The 300 gold of a new player must come through the restart too. The tests with pictures
        // count on this balance.
        Assert.Equal(300, top.UserDataSet!.CurrentGold!.Gold);
    }

    [Fact]
    public void A_friend_has_a_proper_name_and_knows_the_town()
    {
        using var friend = new ServerClient(host.Url) { Token = Visits.SignInFriend(host.Url, "アオイ") };
        Assert.Equal("アオイ", friend.Login().Name);
        Assert.True(friend.User!.IsEndDividedTutorial(DividedTutorialFlag.OpenMyRoom));
        // A token that the server knows brings back the same friend, while an unknown one leads to
        // a new token and not to an error.
        Assert.Equal(friend.Token, Visits.SignInFriend(host.Url, "アオイ", friend.Token));
        Assert.NotEqual("lost", Visits.SignInFriend(host.Url, "アオイ", "lost"));
        // Nine characters are too long for a name.
        Assert.Throws<HttpRequestException>(() => Visits.SignInFriend(host.Url, "とてもながいなまえ"));
    }

    [Fact]
    public void A_repeated_request_gets_its_first_answer_and_pays_once()
    {
        var register = new UserRegisterApi { Param = { Name = "ためし" } };
        game.Token = game.Send(register, "same")!.Token;
        var token = game.Token;
        // Without the token the client looks like one that never got the first answer. The key
        // alone must lead to the same user, or the repetition would register a second one.
        game.Token = "";
        Assert.Equal(token, game.Send(register, "same")!.Token);
        game.Token = token;

        Upload("first");
        Restart();
        var paid = Upload("second");
        Assert.StartsWith($"{host.Url}/vq/user-profiles/", paid!.User.ProfileImageUrl);
        // The player had 300 gold and has 200 after the second picture. The same key again must
        // still show 200, and the separate request after it confirms that the balance itself
        // didn't change.
        Assert.Equal(200, paid.UserDataSet!.CurrentGold!.Gold);
        Assert.Equal(200, Upload("second")!.UserDataSet!.CurrentGold!.Gold);
        Assert.Equal(200, game.Send(new UserDeviceSyncInfoApi())!.DeviceSyncInfo.CurrentGold.Gold);
    }

    /// <summary>Pages in a browser can reach these ports, under a name of their own too.</summary>
    [Theory]
    [InlineData("Host", "127.0.0.1:80", HttpStatusCode.OK)]
    [InlineData("Origin", "https://example.org", HttpStatusCode.Forbidden)]
    [InlineData("Host", "example.org", HttpStatusCode.Forbidden)]
    public async Task Pages_of_others_are_kept_out(string header, string value, HttpStatusCode status)
    {
        // The name in the address is a valid one, so the status depends on the header alone. The
        // machine's own address passes with another port, but a foreign name is refused, whether
        // as Host or as Origin.
        using var http = new HttpClient { DefaultRequestHeaders = { { header, value } } };
        Assert.Equal(status, (await http.PostAsync($"{host.Url}/friends?name=abc", null)).StatusCode);
    }

    /// <summary>Names and pictures are sent to everybody who meets their owner.</summary>
    [Fact]
    public void No_name_and_no_picture_is_larger_than_it_looks()
    {
        game.Register();
        // The header claims 8192 pixels a side here and 1024 in the next line, while both uploads
        // are equally short. The size has to be read from the picture and not from the length of
        // the data.
        Assert.Null(Upload("large", side: 8));
        Assert.NotNull(Upload("small", side: 1));
        // 300 combining marks pile up on one letter, so the name looks like two letters but has
        // 302 characters.
        Assert.NotNull(Texts.Fault(TextValidationType.UserName, $"か{new string('\u3099', 300)}き"));
        // The opposite case: two visible signs made of 22 UTF-16 units are a proper name. Length
        // is thus neither counted in units alone nor by looks alone.
        Assert.Null(Texts.Fault(TextValidationType.UserName, "👨‍👩‍👧‍👦👨‍👩‍👧‍👦"));
    }

    /// <param name="side">Of the picture, in thousands of pixels.</param>
    ProfileUploadResponse? Upload(string key, byte side = 1)
    {
        // Signs in anew before each upload, because after a restart the client has a token but no
        // user, and uploads with an outdated login time are sent back to the title.
        game.Login();
        // The first 24 bytes of a PNG: signature, length and name of the IHDR chunk, then width
        // and height with the high byte first. Side 1 puts 4 into the third byte, which is 4 * 256
        // = 1024 pixels. Sides above 63 would overflow that byte.
        var png = Convert.ToBase64String([
            0x89,
            .. "PNG\r\n\x1a\n"u8,
            0,
            0,
            0,
            13,
            .. "IHDR"u8,
            0,
            0,
            (byte)(side * 4),
            0,
            0,
            0,
            (byte)(side * 4),
            0,
        ]);
        return game.Send(
            new ProfileUploadApi
            {
                Param =
                {
                    ImageBase64 = png,
                    IsLocalImage = true,
                    BeforeGoldAmount = 300,
                },
            },
            key
        );
    }

    [Fact]
    public void A_user_is_found_again_from_another_device()
    {
        var user = game.Register();
        game.Send(new SnsRegisterLineAccountApi { Param = { AccessToken = "mika@line" } });
        // Asking for a data migration makes the server write the code and the password into the
        // news, where the next lines find them.
        game.Send(
            new ContactSendApi
            {
                Param = { SendContactForm = new SendContactForm { ContactType = ContactType.DataMigration } },
            }
        );
        var contents = game.Send(new NewsImportantListApi())!.ImportantNewsList[0].Contents;
        // The text has two lines of a label, a full-width colon and a value. Split at both signs,
        // the code is at 1 and the password at 3.
        var letter = contents[1].Text.Split('：', '\n');
        Assert.Contains(contents, content => content.Text?.Contains(folder) == true);

        using var other = new ServerClient(host.Url);
        Assert.Null(other.Send(new SnsLoginLineAccountApi { Param = { AccessToken = "somebody@line" } }));
        Assert.Equal(
            user.Id,
            other.Send(new SnsLoginLineAccountApi { Param = { AccessToken = "mika@line" } })!.User.Id
        );
        // The code is shown in groups with spaces between them, which must go before it is read as
        // a number.
        var migration = new SnsLoginMigrationNumberApi
        {
            Param = { Code = long.Parse(letter[1].Replace(" ", "")), Password = letter[3] },
        };
        // A game that closes before it has kept the first answer asks again.
        for (var tries = 0; tries < 2; tries++)
            Assert.Equal(user.Id, other.Send(migration)!.User.Id);
        // An hour later the code has run out. Moving the server's clock saves the waiting.
        host.Game.Clock.Now += TimeSpan.FromHours(1);
        Assert.Null(other.Send(migration));
        Assert.Equal((int)ErrorType.Notification, other.Error!.Type);
        game.Send(new SnsUnregisterLineAccountApi());
        // An account that is no longer linked finds nobody, just like an unknown one.
        Assert.Null(other.Send(new SnsLoginLineAccountApi { Param = { AccessToken = "mika@line" } }));
    }

    [Fact]
    public void What_a_server_must_refuse_is_refused()
    {
        // Without a token the answer is 401, unlike the refusals below, which come with an error
        // type.
        Assert.Null(game.Send(new UserTopApi()));
        Assert.Equal(HttpStatusCode.Unauthorized, game.Status);
        game.Register();

        game.Headers["FixedData-version"] = "1";
        Refused(new TimeTopApi(), ErrorType.OutdatedAsset);
        // The headers are cleared between the cases, so that each refusal has one cause.
        game.Headers.Clear();
        game.Headers["AssetBundle-Manifest"] = "old";
        Refused(new TimeTopApi(), ErrorType.OutdatedAsset);
        // This request must work even with an outdated manifest, because it tells the game which
        // versions are current.
        Assert.NotNull(game.Send(new GameProvisionApi()));
        game.Headers.Clear();
        // One second of difference in the login time is enough to make the server treat this game
        // as an old session.
        game.User!.LastLoginAt = game.User.LastLoginAt.AddSeconds(1);
        Refused(new ProfileUploadApi(), ErrorType.BackToTitle);
        Refused(new ProfileChangeProfileApi { Param = { Name = "九文字の名前ですよね" } }, ErrorType.Notification);
        Refused(
            new ProfileChangeProfileApi
            {
                Param =
                {
                    Name = "ためし",
                    BirthMonth = 2,
                    BirthDay = 30,
                },
            },
            ErrorType.Notification
        );

        // Generic, so that it takes any request. It expects no answer, status 422 and the given
        // error type together.
        void Refused<TReq, TRes>(Api<TReq, TRes> api, ErrorType type)
            where TReq : class, new()
            where TRes : class
        {
            Assert.Null(game.Send(api));
            Assert.Equal((HttpStatusCode.UnprocessableEntity, (int)type), (game.Status, game.Error!.Type));
        }
    }

    [Fact]
    public void Troubles_come_as_asked_and_go_by_themselves()
    {
        // The file is written while the server runs and must take effect without a restart. Two
        // requests get 429, then the trouble is used up and the third succeeds.
        File.WriteAllText(
            Path.Combine(folder, "troubles.json"),
            """{ "notStarted": true, "requests": [ { "path": "/api/time", "times": 2, "status": 429 } ] }"""
        );
        for (var i = 0; i < 2; i++)
            Assert.True(game.Send(new TimeTopApi()) is null && game.Status == HttpStatusCode.TooManyRequests);
        Assert.NotNull(game.Send(new TimeTopApi()));
        Assert.NotEmpty(game.Send(new GameProvisionApi())!.TwitterContent.Contents);
        // The text breaks off in the middle, as when the file is read while somebody saves it. The
        // server must go on answering.
        File.WriteAllText(Path.Combine(folder, "troubles.json"), """{ "requests": [ { "path": """);
        Assert.NotNull(game.Send(new TimeTopApi()));
    }

    [Fact]
    public void A_killed_server_keeps_what_it_answered()
    {
        // The server of this process stops first, because the other program works on the same
        // folder.
        Stop();
        var program = typeof(ServerHost).Assembly.Location;
        using (var server = Run(program, out var url))
        {
            try
            {
                game = new ServerClient(url);
                game.Register("のこる");
            }
            finally
            {
                // Killing gives the program no chance to save at the end, so what is found later
                // was written before the answer went out. Waiting for the exit makes sure that it
                // is gone before the next server opens the folder.
                server.Kill();
                server.WaitForExit();
            }
        }
        // Start takes over the token that the killed server gave out, so the request below asks
        // for that very user.
        Start();
        Assert.Equal("のこる", game.Send(new UserTopApi())!.LoginDataSet.User.Name);
    }

    /// <summary>
    /// Starts the server as a program of its own and returns when it has told its address. The
    /// caller has to end the process.
    /// </summary>
    Process Run(string program, out string url)
    {
        // The program is run with the runtime settings of the tests, which lie beside the test
        // assembly.
        var runtime = Path.ChangeExtension(typeof(GameServerTests).Assembly.Location, "runtimeconfig.json");
        var server = Process.Start(
            new ProcessStartInfo("dotnet", ["exec", "--runtimeconfig", runtime, program, "--data", folder, "--plain"])
            {
                RedirectStandardOutput = true,
            }
        )!;
        string line;
        // The address stands in the line that mentions --server; lines before it are skipped. The
        // full stop that ends the sentence is not part of the address.
        do line = server.StandardOutput.ReadLine()!;
        while (!line.Contains("--server "));
        url = line.Split(' ').First(word => word.StartsWith("http")).TrimEnd('.');
        return server;
    }
}
