global using Art;
global using System;
global using System.Collections.Generic;
global using System.IO;
global using Engine;
global using Engine.Tests;
global using Steps = System.Collections.Generic.IEnumerator<Engine.Wait>;   // a task: see RunningTask
global using Xunit;
