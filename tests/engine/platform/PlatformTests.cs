/*
 * Checks how the engine meets the machine it runs on: web pages, notices of pause and end, locale,
 * installation id and log lines from other threads. Tests that need a running game make a World
 * and dispose of it at the end. Static state such as App.Host, Files.DataFolder and Log.Sink is
 * set directly, and the data folder is put back in a finally block.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Threading;
using Xunit;

namespace Engine.Tests;

public class PlatformTests
{
    sealed class NoticeListener : Component, IQuitListener, IPauseListener
    {
        public readonly List<string> Heard = [];
        public void Quitting() => Heard.Add("quit");
        public void Paused(bool minimised) => Heard.Add(minimised ? "away" : "back");
    }

    sealed class Careless : Component, IQuitListener
    {
        public void Quitting() => throw new InvalidOperationException("careless");
    }

    /// <summary>
    /// A null expectation stands for two things: OpenPage answers false, and the host records no
    /// event. The accepted rows show that the host gets a normalised address: the space becomes
    /// %20, the scheme is lower-cased and a bare host gains its slash.
    /// </summary>
    [Theory]
    [InlineData("https://example.org/a?b=c d&e", "open https://example.org/a?b=c%20d&e")]
    [InlineData("HTTP://example.org", "open http://example.org/")]
    [InlineData("file:///etc/passwd", null)]
    [InlineData("mailto:a@b", null)]
    [InlineData("/bin/sh", null)]
    [InlineData("calc.exe", null)]
    [InlineData("javascript:alert(1)", null)]
    [InlineData("", null)]
    public void Only_web_pages_are_opened_as_pages(string address, string? expected)
    {
        using var world = new World();
        var host = new RecordedApplication();
        App.Host = host;
        Assert.Equal(expected != null, App.OpenPage(address));
        Assert.Equal(expected == null ? [] : [expected], host.Events);
    }

    [Fact]
    public void Components_hear_of_pause_and_end()
    {
        using var world = new World();
        // Its exception must become the one problem of the world, while the listener still hears
        // "quit".
        new SceneObject("careless").Add<Careless>();
        var listener = new SceneObject("listener").Add<NoticeListener>();
        // Only a change is passed on. The game is not paused at first, so this call is silent, and
        // so is the second true; four calls leave "away" and "back".
        App.TellPaused(false);
        App.TellPaused(true);
        App.TellPaused(true);
        App.TellPaused(false);
        App.TellQuitting();
        Assert.Equal(["away", "back", "quit"], listener.Heard);
        Assert.Contains("careless", Assert.Single(world.Problems));
    }

    [Theory]
    [InlineData("ko_KR.UTF-8", DeviceLanguage.Korean)]
    [InlineData("pt-BR", DeviceLanguage.Portuguese)]
    [InlineData("de_DE", DeviceLanguage.Other)]
    [InlineData("C.UTF-8", null)]
    [InlineData(null, null)]
    public void A_locale_names_a_language(string? locale, DeviceLanguage? language) =>
        Assert.Equal(language, DesktopDevice.LanguageOf(locale));

    [Fact]
    public void An_installation_keeps_its_id()
    {
        string before = Files.DataFolder;
        try
        {
            // An empty folder holds no id, so the first call has to make one and store it for the
            // second to read.
            Files.DataFolder = Directory.CreateTempSubdirectory().FullName;
            string first = DesktopDevice.ReadId();
            Assert.Equal(first, DesktopDevice.ReadId());
            Files.DataFolder = Directory.CreateTempSubdirectory().FullName;
            Assert.NotEqual(first, DesktopDevice.ReadId());
        }
        finally
        {
            Files.DataFolder = before;
        }
    }

    [Fact]
    public void Lines_of_other_threads_are_heard_on_the_games()
    {
        using var world = new World();
        world.Frames();
        int heardOn = 0;
        Log.Sink = (_, _, _) => heardOn = Environment.CurrentManagedThreadId;
        var thread = new Thread(() => Log.Warn("late"));
        thread.Start();
        thread.Join();
        // Join has returned, so the warning is already logged; zero, which is no thread's id,
        // shows that it waits for the next frame.
        Assert.Equal(0, heardOn);
        world.Frames();
        Assert.Equal(Environment.CurrentManagedThreadId, heardOn);
    }
}
