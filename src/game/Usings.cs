global using System;
global using System.Collections.Generic;
global using Art;
global using Engine;
global using static Game.Shared;
global using Steps = System.Collections.Generic.IEnumerator<Engine.Wait>;   // a task: see RunningTask
