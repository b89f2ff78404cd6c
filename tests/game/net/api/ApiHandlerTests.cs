/*
 * Runs ApiHandler against a real TestServer on this machine and checks its queue, its encoding,
 * its repeats and its events. A test first puts the answers into a queue, then hands over requests
 * whose callbacks add words to a shared list. WaitFor steps the engine until enough words are
 * there, and the asserts then compare that list with what the server was asked.
 */
using Quorix.Net;
using Tests.Engine;

namespace Tests.Game.Net;

[Collection("engine")]
public sealed class ApiHandlerTests : IDisposable
{
    [Serializable]
    public class Question
    {
        /// <summary>
        /// Null fields are left out of an address and the others appear in this order, so a changed
        /// default or order changes the address expected in the GET test.
        /// </summary>
        public string Text = "";
        public int[]? Ids;
        public Question? Inner;
        public ApiMethod Kind = ApiMethod.Patch;
        public bool Loud;
        public string? Note;
    }

    [Serializable]
    public class Reply
    {
        public string Text = "";
    }

    sealed class Ask(bool ignoreError = false) : Api<Question, Reply>(ApiMethod.Post, "/ask", ignoreError: ignoreError);

    sealed class Find() : Api<Question, Reply>(ApiMethod.Get, "/find", authorize: false);

    readonly BareEngine engine = new();
    readonly ApiOptions options = new();
    readonly Queue<TestServer.Answer> answers = [];
    readonly List<string> heard = [];
    readonly TestServer server;
    readonly ApiHandler handler;

    public ApiHandlerTests()
    {
        // Answers are taken in the order in which requests arrive. A request too many finds the
        // queue empty, and the exception ends the server's loop, so later requests stay
        // unanswered.
        server = new TestServer { Answers = _ => answers.Dequeue() };
        // The path of this address must not show up in requests: "/ask" begins at the root and
        // replaces it.
        handler = new SceneObject("api")
            .Add<ApiHandler>()
            .Setup(new Uri(server.Address, "/old/path"), "first", options);
    }

    public void Dispose()
    {
        engine.Dispose();
        server.Dispose();
    }

    [Fact]
    public void Requests_go_one_by_one_and_come_back_decoded()
    {
        answers.Enqueue(new(200, Pack(new Reply { Text = "one" }), ("Authorization", "Bearer second")));
        // An empty 304 still counts as success, but with a null reply, hence "nothing" in the
        // list.
        answers.Enqueue(new(304, []));
        foreach (var text in new[] { "あ", "b" })
            handler.Request(
                new Ask
                {
                    Param = { Text = text },
                    OnSuccess = reply => heard.Add(reply?.Text ?? "nothing"),
                    OnComplete = _ => heard.Add("complete"),
                }
            );
        // Two requests with two callbacks each.
        WaitFor(4);

        Assert.Equal(["one", "complete", "nothing", "complete"], heard);
        Assert.Equal("second", handler.AccessToken);
        Assert.Equal(["/ask", "/ask"], server.Requests.Select(request => request.Address));
        // Both requests were queued before the first answer came, so the new token in the second
        // proves that its headers are made only when its turn comes.
        Assert.Equal(
            ["Bearer first", "Bearer second"],
            server.Requests.Select(request => request.Headers["Authorization"])
        );
        Assert.Equal("あ", options.Serializer.Deserialize<Question>(server.Requests[0].Body)!.Text);
        Assert.Equal("application/msgpack", server.Requests[0].Headers["Content-Type"]);
        Assert.Equal(16, server.Requests[0].Headers["Idempotency-Key"].Length);
    }

    /// <summary>
    /// A JSON value is hidden up to its closing quote, past an escaped one. In an address the value
    /// ends at the next "&amp;" or space, which is why " q" remains.
    /// </summary>
    [Theory]
    [InlineData(
        """{"name": "a", "accessToken": "x \" y&z", "confirmPassword":"p", "count": 1}""",
        """{"name": "a", "accessToken": "********", "confirmPassword":"********", "count": 1}"""
    )]
    [InlineData(
        "GET /find?text=a&deviceToken=abc&user[password]=p q",
        "GET /find?text=a&deviceToken=********&user[password]=******** q"
    )]
    public void The_log_shows_no_secrets(string text, string logged) =>
        Assert.Equal(logged, ApiLogger.WithoutSecrets(text));

    [Fact]
    public void A_get_carries_its_record_in_the_address()
    {
        answers.Enqueue(new(200, []));
        handler.Request(
            new Find
            {
                Param =
                {
                    Text = "a b&c",
                    Ids = [5, 7],
                    Inner = new Question { Text = "語" },
                },
                OnComplete = _ => heard.Add("complete"),
            }
        );
        WaitFor(1);
        // Nested fields and list places go into escaped brackets, so ids[0] becomes ids%5B0%5D.
        // Names begin in lower case, enums are numbers and text is UTF-8.
        Assert.Equal(
            "/find?text=a%20b%26c&ids%5B0%5D=5&ids%5B1%5D=7&inner%5Btext%5D=%E8%AA%9E&inner%5Bkind%5D=5&inner%5Bloud%5D=False&kind=5&loud=False",
            server.Requests[0].Address
        );
        Assert.DoesNotContain("Authorization", server.Requests[0].Headers.Keys);
    }

    [Theory]
    [InlineData(429)]
    [InlineData(502)]
    public void A_busy_server_is_asked_again_unheard(int status)
    {
        // Five answers serve the first try and four repeats. The listeners hear one "send" and,
        // after the last repeat, one error with its count of 4.
        for (var i = 0; i < 5; i++)
            answers.Enqueue(new(status, Pack(new ApiError { Message = "busy" }), ("Retry-After", "2")));
        handler.OnBeforeSendGlobal += _ => heard.Add("send");
        handler.OnExceptionGlobal += args => heard.Add($"{args.Exception.Message} {args.RetryCount}");
        handler.Request(new Ask());
        WaitFor(2);
        Assert.Equal(["send", "busy 4"], heard);
        // The first try has no Retry-Count header.
        Assert.Equal(
            [null, "1", "2", "3", "4"],
            server.Requests.Select(request => request.Headers.GetValueOrDefault("Retry-Count"))
        );
        // The key stays the same over all tries, so a server can tell a repeat from a new request.
        Assert.Single(server.Requests.Select(request => request.Headers["Idempotency-Key"]).Distinct());
    }

    [Fact]
    public void A_refused_request_holds_the_queue_until_it_is_given_up()
    {
        answers.Enqueue(new(422, Pack(new ApiError { Message = "no", Code = 7 })));
        // This body is no valid MessagePack. The request ignores errors, so it must leave the
        // queue without anyone giving it up.
        answers.Enqueue(new(500, [0xC1]));
        answers.Enqueue(new(200, []));
        ApiErrorEventArgs? refused = null;
        handler.OnErrorGlobal += args => refused = args;
        handler.Request(
            new Ask
            {
                OnError = args => heard.Add($"{args.Error.Message} {args.Error.Code}"),
                OnResponse = args => args.PreventGlobal(),
            }
        );
        handler.OnResponseGlobal += _ => heard.Add("response");
        handler.Request(new Ask(ignoreError: true));
        handler.Request(new Ask { OnSuccess = _ => heard.Add("last") });
        WaitFor(1);
        // Gives the handler time to send the next request, which it must not do while the refused
        // one holds the queue.
        engine.Step(5);
        Assert.Single(server.Requests);

        // Giving up twice must remove one request only; otherwise the second call would drop the
        // one behind it.
        refused!.DequeueRequest();
        refused.DequeueRequest();
        WaitFor(4);
        Assert.Equal(["no 7", "response", "response", "last"], heard);
    }

    [Fact]
    public void No_answer_can_be_retried_and_a_reset_forgets_everything()
    {
        // Nothing is expected to listen here, so each try ends in a timeout.
        handler.BaseUri = new Uri("http://127.0.0.1:9/");
        ApiTimeoutEventArgs? last = null;
        handler.OnTimeoutGlobal += args =>
        {
            last = args;
            heard.Add($"{args.Response.StatusMessage} {args.RetryCount}");
            // The first timeout has count 0 and is tried again; the second has count 1 and clears
            // the queue, along with the other waiting request. Neither "never" nor "never is over"
            // is heard.
            if (args.RetryCount == 0)
                args.RetryRequest();
            else
                handler.ResetQueue();
        };
        handler.Request(Ask("never"));
        handler.Request(Ask("never"));
        WaitFor(2);
        handler.BaseUri = server.Address;
        answers.Enqueue(new(200, []));
        handler.Request(Ask("fresh"));
        // A late answer to a question about a request that is forgotten.
        last!.RetryRequest();
        WaitFor(4);
        Assert.Single(server.Requests);
        Assert.Equal(["Timeout 0", "Timeout 1", "fresh", "fresh is over"], heard);
        // The late retry must not mark the new request as a repeat.
        Assert.DoesNotContain("Retry-Count", server.Requests[0].Headers.Keys);

        // Ask without "new" is this local function, and after "new" it is the class.
        Ask Ask(string name)
        {
            var api = new Ask { OnSuccess = _ => heard.Add(name) };
            api.WhenOver(() => heard.Add($"{name} is over"));
            return api;
        }
    }

    [Fact]
    public void A_handler_that_fails_or_begins_anew_loses_no_request()
    {
        for (var i = 0; i < 4; i++)
            answers.Enqueue(new(200, []));
        // The exception must not leave this request at the head of the queue, or nothing behind it
        // would be sent.
        handler.Request(new Ask { OnSuccess = _ => throw new InvalidOperationException("a handler's own fault") });
        handler.Request(
            new Ask
            {
                OnSuccess = _ =>
                {
                    // The queue is emptied and refilled while its first request is still being
                    // finished. Ending that request afterwards must not take "a" away with it.
                    handler.ResetQueue();
                    handler.Request(new Ask { Param = { Text = "a" }, OnSuccess = _ => heard.Add("a") });
                    handler.Request(new Ask { Param = { Text = "b" }, OnSuccess = _ => heard.Add("b") });
                },
            }
        );
        WaitFor(2);
        Assert.Equal(["a", "b"], heard);
        Assert.Equal(4, server.Requests.Count);
    }

    byte[] Pack<T>(T value) => options.Serializer.Serialize(value);

    /// <summary>
    /// The count covers all words since the test began, not just new ones.
    /// </summary>
    void WaitFor(int count) => engine.StepUntil(() => heard.Count >= count, seconds: 0.1f);
}
